/** A frame of the table's own sheet. */
export const drawn = (name: string): string => `gameScene.plist/${name}.png`;
