export { AddressWindowUI } from './AddressWindowUI.ts';
export { ExchangeHistoryItemUI } from './ExchangeHistoryItemUI.ts';
export { ExchangeHistoryWindowUI } from './ExchangeHistoryWindowUI.ts';
export { ExchangePhoneFeeWindowUI } from './ExchangePhoneFeeWindowUI.ts';
export { GetMoreTicketWindowUI } from './GetMoreTicketWindowUI.ts';
export { OwnPropWindowUI } from './OwnPropWindowUI.ts';
export { PropItemUI } from './PropItemUI.ts';
export { ShopExchangeItemUI } from './ShopExchangeItemUI.ts';
