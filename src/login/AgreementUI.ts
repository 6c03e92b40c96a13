/*
 * Builds the window with the service agreement: a form whose text is one tall picture inside a
 * vertical scroller. The mask, close button and scroller go both into the tree and to Agreement,
 * which refreshes the scroller on start.
 */
import { Box, Button, Scroller } from '../kelo/gui/index.ts';
import { Parser, piece, Rect, thing } from '../kelo/index.ts';
import { formObjects, formResource, picture } from '../vek/ui/index.ts';
import { Agreement } from './Agreement.ts';

const SUNKEN = 'res/resource/blackback.png';
const TEXT = 'res/resource/agreementText.png';

const maskBg = piece(Box, { width: 960, height: 640, alpha: 0 });
const closeButton = piece(Button);
const agreement = piece(Scroller, { width: 615, height: 340, direction: 'Vertical' });
/**
 * Leaves a border of 20 on each side: 20 + 575 + 20 = 615 and 20 + 320 + 20 = 360.
 */
const sunken = { width: 615, height: 360, scale9Rect: new Rect(20, 20, 575, 320) };

/** Every tap closes it, also one on the text. */
export class AgreementUI extends Parser {
  override readonly resource = [...formResource, SUNKEN, TEXT];
  readonly root = thing(
    'AgreementUI',
    [piece(Agreement, { maskBg, closeButton, agreement })],
    formObjects(
      '内容',
      { maskBg, closeButton },
      { name: '服务协议标题', source: 'fuwuxieyi' },
      [
        picture('服务协议背景', 17, 80, SUNKEN, sunken),
        thing('服务协议', { x: 17, y: 90 }, [agreement], [picture('服务协议文字', 10, 0, TEXT)]),
      ],
      false,
    ),
  );
}
