/** A phone runs the app once: nobody else uses its session. */
export const inTurnWithOtherPages = <T>(work: () => Promise<T>): Promise<T> => work()

export const restartOtherPages = (): void => {}
