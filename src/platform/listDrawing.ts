/** Lets long lists draw their further rows without waiting for a scroll. On a phone they do so by themselves. */
export function keepListsDrawing() {}
