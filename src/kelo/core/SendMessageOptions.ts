/** Whether a message that nobody hears is an error. */
export const DontRequireReceiver = 0;
export const RequireReceiver = 1;
export type SendMessageOptions = typeof DontRequireReceiver | typeof RequireReceiver;
