export { BuySitDownUI } from './BuySitDownUI.ts';
