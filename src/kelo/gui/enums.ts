/** An enumeration whose members are their own names: `TextAlign.left` and 'left' are the same. */
function names<const T extends string>(...members: T[]): { readonly [K in T]: K } {
  // names('left', 'right') gives { left: 'left', right: 'right' }. Object.fromEntries loses the
  // exact keys in its type, so the cast brings them back for the types below.
  return Object.fromEntries(members.map((member) => [member, member])) as { [K in T]: K };
}

export const TextFieldTypeType = names('Label', 'Input');
/**
 * Bears the name of the constant, so one import serves as value and as type; here the type is
 * 'Label' | 'Input'.
 */
export type TextFieldTypeType = keyof typeof TextFieldTypeType;

export const TextAlign = names('left', 'center', 'right');
export type TextAlign = keyof typeof TextAlign;

export const VerticalAlign = names('top', 'middle', 'bottom');
export type VerticalAlign = keyof typeof VerticalAlign;

export const DirectionType = names('Both', 'Horizontal', 'Vertical', 'None');
export type DirectionType = keyof typeof DirectionType;

export const LayoutType = names('Horizontal', 'Vertical');
export type LayoutType = keyof typeof LayoutType;

export const ButtonState = names('normal', 'pressed', 'disabled');
export type ButtonState = keyof typeof ButtonState;

/** Numbers, since screens use the state as a flag. */
export const CheckBoxState = { up: 0, down: 1 } as const;
/**
 * Comes to 0 | 1, read from the values; the keys alone would give 'up' | 'down'.
 */
export type CheckBoxState = (typeof CheckBoxState)[keyof typeof CheckBoxState];

export const ProgressType = names('Rect', 'Sector');
export type ProgressType = keyof typeof ProgressType;

export const ProgressBarState = names('LeftToRight', 'RightToLeft', 'UpToDown', 'DownToUp');
export type ProgressBarState = keyof typeof ProgressBarState;

export const CollectionEventKind = names('REMOVE', 'UPDATE', 'ADD', 'REFRESH');
export type CollectionEventKind = keyof typeof CollectionEventKind;
