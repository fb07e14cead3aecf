/** Whether the press being handled can be the second of a double press. A phone doesn't count them: any can. */
export const mayBeSecondPress = (): boolean => true
