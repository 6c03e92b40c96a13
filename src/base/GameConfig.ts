import { config } from '../platform/config.ts';

export const GameConfig = {
  /** The game among those of the server. */
  kindID: 620,

  /** Where phones look for a newer version; ends with a slash. */
  get updateUrl(): string {
    return `${config.updateHost}/`;
  },

  /** Where remote images lie; ends with a slash. */
  get sourceUrl(): string {
    return `${config.updateHost}/selvokelotqrn_Image/`;
  },

  get customerService(): string {
    return config.customerService;
  },

  get qqGroup(): string {
    return config.qqGroup;
  },

  get copyright(): string {
    return config.copyright;
  },
};
