import type { WebApi } from '../net/site.ts';
import { Fields } from './fields.ts';
import type { Hall } from './hall.ts';

const OK = { ErrorCode: 0 };

type Call = (sent: Fields, hall: Hall) => object;

const calls: Record<string, Call> = {
  getversioninfo: () => ({ ...OK, Data: { isShouldUpdata: false, msg: '', newUrl: '' } }),
  getmatchroomlist: () => ({ ...OK, Data: [] }),
  getbindstatus: () => ({ ...OK, Data: '' }),
};

export const webApi =
  (hall: Hall): WebApi =>
  (path, query) =>
    Object.hasOwn(calls, path) ? calls[path]!(new Fields(Object.fromEntries(query)), hall) : null;
