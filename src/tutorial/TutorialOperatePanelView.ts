import { OperatePanelView } from '../game/OperatePanelView.ts';

/** The pupil's choices, which go to the teacher. */
export class TutorialOperatePanelView extends OperatePanelView {
  onQipaiButtonfn = (): void => {};
  onGenzhuButtonfn = (): void => {};
  onJiazhuButtonfn = (): void => {};

  override qipai(): void {
    this.onQipaiButtonfn();
  }

  override genzhu(): void {
    this.onGenzhuButtonfn();
  }

  override onJiazhuButton(): void {
    this.onJiazhuButtonfn();
  }

  /** The pupil has all the time there is. */
  override autoOpera(): void {}

  override stopMyClock(): void {}

  override setPreOperateUI(): void {
    this.hideOperatePanelView();
  }

  override setButtonTextToAllIn(): void {
    this.genzhuButton.text = 'AllIn';
  }
}
