/** A frame of the tutorial's own sheet. */
export const drawn = (name: string): string => `tutorialScene.plist/${name}.png`;
