/*
 * Lays out the login scene as a tree of things and pieces and hands its controls to LoginView,
 * which gives them their behaviour. The controls are made once, when the module loads, and each is
 * used twice: as a field of LoginView and at its place in the tree. Both uses must name the same
 * constant, or the view would listen to a control other than the one on the screen.
 */
import { Button, Sprite, UIAnchor } from '../kelo/gui/index.ts';
import { Color, Parser, type Piece, piece, sheet, type Thing, thing, Vector2 } from '../kelo/index.ts';
import { backdrop, buttonObject, label, picture, pressable } from '../vek/ui/index.ts';
import { LoginView } from './LoginView.ts';

const LAKE = 'res/resource/loginBg.png';
const HOSTESS = 'res/resource/npc.png';
export const LOGIN_FILES = [LAKE, HOSTESS, ...sheet('loginScene')];
/**
 * Must stand above the labels: link() reads it while the module is still loading.
 */
const LINK = new Color(0.81, 0.85, 1);
const drawn = (name: string) => `loginScene.plist/${name}.png`;

const quickLoginButton = piece(Button);
const normalLoginButton1 = piece(Button);
const wxLoginButton1 = piece(Button);
const normalLoginButton2 = piece(Button);
const wxLoginButton2 = piece(Button);
const qqLoginButton = piece(Button);
const weiboButton = piece(Button);
const registerLabel = link('注册账号');
const forgotPasswordLabel = link('忘记密码');
const linkDivider = piece(Sprite, { source: drawn('line') });

/**
 * Both groups start inactive, and LoginView.offerLogins() shows one of them, so their buttons may
 * share the rows 159 and 241.
 */
const loginType1 = thing(
  '登陆类型1',
  { active: false },
  [],
  [
    wide('微信登陆1', wxLoginButton1, 241, 'weixinLogin'),
    wide('账号登陆1', normalLoginButton1, 159, 'normalLogin'),
  ],
);
/**
 * The columns 93 and 227 lie evenly about 160, the x of the wide buttons. Two faces of 128 with 6
 * between them make up the wide 262.
 */
const loginType2 = thing(
  '登陆类型2',
  { active: false },
  [],
  [
    half('账号登陆2', normalLoginButton2, 93, 159, 'normalLogin2'),
    half('QQ登陆', qqLoginButton, 93, 241, 'qqLogin'),
    half('微博登陆', weiboButton, 227, 241, 'weiboLogin'),
    half('微信登陆2', wxLoginButton2, 227, 159, 'weixinLogin2'),
  ],
);

/**
 * Quick login at y 68 moves to 158 when LoginView hides the others, close to the row at 159.
 */
function wide(name: string, button: Piece<Button>, y: number, face: string, height = 66): Thing {
  return buttonObject(name, button, { x: 160, y, source: drawn(face), width: 262, height });
}

function half(name: string, button: Piece<Button>, x: number, y: number, face: string): Thing {
  return buttonObject(name, button, { x, y, source: drawn(face), width: 128, height: 66 });
}

/**
 * The position is minus half of 110 by 40, which centres the text on the thing that holds it;
 * change them together.
 */
function link(text: string) {
  return label({ text, size: 20, width: 110, height: 40, color: LINK, position: new Vector2(-55, -20) });
}

export class LoginSceneUI extends Parser {
  override readonly resource = LOGIN_FILES;
  readonly root = [
    thing('LoginView', [
      piece(LoginView, {
        quickLoginButton,
        loginType1,
        normalLoginButton1,
        wxLoginButton1,
        loginType2,
        normalLoginButton2,
        wxLoginButton2,
        qqLoginButton,
        weiboButton,
        registerLabel,
        forgotPasswordLabel,
        linkDivider,
      }),
    ]),
    thing(
      '背景组',
      [],
      [
        backdrop(LAKE),
        thing('装饰字', { y: 22 }, [
          piece(Sprite, { source: drawn('loginwenzi') }),
          piece(UIAnchor, { horizontalCenter: 0 }),
        ]),
        thing('npc', [
          piece(Sprite, { source: HOSTESS, width: 360, height: 596 }),
          piece(UIAnchor, { left: 0, bottom: 0, onGlass: true }),
        ]),
      ],
    ),
    thing(
      '按钮组',
      [piece(UIAnchor, { right: 32, verticalCenter: 40 })],
      [
        picture('按钮组背景', 0, 0, drawn('btnBg')),
        wide('快速游戏', quickLoginButton, 68, 'quickLogin', 76),
        loginType1,
        loginType2,
        thing('注册账号', { x: 98, y: 304 }, [registerLabel, pressable()]),
        thing('分割线', { x: 159, y: 294 }, [linkDivider]),
        thing('忘记密码', { x: 222, y: 304 }, [forgotPasswordLabel, pressable()]),
      ],
    ),
  ];
}
