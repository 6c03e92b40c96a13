/** The popups that the lobby shows by itself. A window that one of them has opened calls for the next when it goes. */
export interface Popups {
  onShowWindow(): void;
}
