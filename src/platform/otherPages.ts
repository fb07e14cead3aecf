/** A phone runs the app once: nobody else uses its session. */
export const inTurnWithOtherPages = <T>(_kind: string, work: () => Promise<T>): Promise<T> => work()

export const tellOtherPages = (): void => {}

export const onOtherPagesChange = (_listener: () => void): void => {}

/** What still goes on ends when the system ends the app, and nobody is asked. */
export const askBeforeClosing = (_isNeeded: () => boolean): void => {}

export const restartPage = (): void => {}
