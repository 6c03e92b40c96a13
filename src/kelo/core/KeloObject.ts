let lastInstanceID = 0;

/** What scene objects and components have in common: a number of their own, and a name. */
export abstract class KeloObject {
  readonly instanceID = ++lastInstanceID;

  abstract get name(): string;
}
