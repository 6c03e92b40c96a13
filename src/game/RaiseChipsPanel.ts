import type { Button, Slider, TextField } from '../kelo/gui/index.ts';
import { BaseBehaviour } from '../vek/index.ts';
import type { OperatePanelView } from './OperatePanelView.ts';

/** How much to raise. */
export class RaiseChipsPanel extends BaseBehaviour {
  /** Raises of 3, 5 and 10 big blinds. */
  jiazhuBtn1!: Button;
  jiazhuBtn2!: Button;
  jiazhuBtn3!: Button;
  allInBtn!: Button;
  sliderMoney!: Slider;
  moneyLabel!: TextField;
  operatePanelView!: OperatePanelView;

  /** What the slider stands for. */
  score = 0;

  start(): void {}
  initRaiseChipsPanel(): void {}
}
