/** Whether a message that nobody hears is an error. */
export const SendMessageOptions = { DontRequireReceiver: 0, RequireReceiver: 1 } as const;
export const { DontRequireReceiver, RequireReceiver } = SendMessageOptions;
export type SendMessageOptions = (typeof SendMessageOptions)[keyof typeof SendMessageOptions];
