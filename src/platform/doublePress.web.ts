/** A browser counts the clicks that fall quickly on one spot, whatever lies there. */
export const mayBeSecondPress = (): boolean => window.event instanceof MouseEvent && window.event.detail > 1
