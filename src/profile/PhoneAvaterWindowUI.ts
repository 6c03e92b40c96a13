/*
 * Lays out the choice between camera and album: two picture buttons side by side, with a line
 * below on what may not be uploaded. Both button pieces go to PhoneAvaterWin, which listens to
 * them, and into the tree, where they get their place and picture.
 */
import { Button } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../kelo/index.ts';
import {
  buttonObject,
  CAPTION,
  label,
  MEDIUM,
  picture,
  windowObjects,
  windowParts,
} from '../vek/ui/index.ts';
import { PhoneAvaterWin } from './PhoneAvaterWin.ts';

const parts = windowParts();
const uploadButton = piece(Button, { touchDeley: 0 });
const localButton = piece(Button, { touchDeley: 0 });
/**
 * Shared by both buttons, which differ only in x and picture: 501 - 206 - 222 leaves 73 between
 * them.
 */
const size = { y: 241, width: 222, height: 220 };
const warning = '请勿上传色情、毒品等违规图片，一经发现我们有权删除该类头像！';

export class PhoneAvaterWindowUI extends Parser {
  override readonly resource = [...sheet('public'), ...sheet('userInfo'), ...sheet('phoneAvatarView')];
  readonly root = thing(
    'PhoneAvaterWindowUI',
    [piece(PhoneAvaterWin, { ...parts, uploadButton, localButton })],
    windowObjects(parts, MEDIUM, [
      picture('更换头像', 272, 37, 'userInfo.plist/txt_title_genghuantouxiang.png'),
      buttonObject('手机拍照', uploadButton, {
        x: 206,
        source: 'phoneAvatarView.plist/photograph.png',
        ...size,
      }),
      buttonObject('手机相册', localButton, {
        x: 501,
        source: 'phoneAvatarView.plist/photoAlbum.png',
        ...size,
      }),
      thing('温馨提示', { x: 35, y: 396 }, [
        label({ text: warning, size: 20, width: 620, height: 30, color: CAPTION }),
      ]),
    ]),
  );
}
