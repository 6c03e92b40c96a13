export { AddressWindowUI } from './AddressWindowUI.ts';
export { ExchangeHistoryWindowUI } from './ExchangeHistoryWindowUI.ts';
export { ExchangePhoneFeeWindowUI } from './ExchangePhoneFeeWindowUI.ts';
export { GetMoreTicketWindowUI } from './GetMoreTicketWindowUI.ts';
export { OwnPropWindowUI } from './OwnPropWindowUI.ts';
export { ShopExchangeItemUI } from './ShopExchangeItemUI.ts';
