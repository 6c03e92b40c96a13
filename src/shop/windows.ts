export { BuyPropWindowUI } from './BuyPropWindowUI.ts';
export { ChoosePayWayWindowUI } from './ChoosePayWayWindowUI.ts';
export { GetDoleWindowUI } from './GetDoleWindowUI.ts';
export { ShengFuTongPayWindowUI } from './ShengFuTongPayWindowUI.ts';
export { ShopGiftWindowUI } from './ShopGiftWindowUI.ts';
export { ShopItemUI } from './ShopItemUI.ts';
export { ShopWindowUI } from './ShopWindowUI.ts';
