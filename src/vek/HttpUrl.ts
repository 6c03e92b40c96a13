import { Behaviour, dontDestroyOnLoad } from '../kelo/index.ts';
import { globals } from './globals.ts';

/** Where the web API is. A request goes to `url` and the name of the call. */
export class HttpUrl extends Behaviour {
  /** The addresses to choose from, each ending in "/api/", and which of them is used. */
  serverList: readonly string[] = [];
  currentURL = 0;
  url = '';

  constructor() {
    super();
    globals.httpUrl = this;
  }

  static getInstance(): HttpUrl {
    return globals.httpUrl;
  }

  awake(): void {
    this.url = this.serverList[this.currentURL];
    dontDestroyOnLoad(this);
  }
}
