/** A phone runs the app once: nobody else uses its session. */
export const inTurnWithOtherPages = <T>(work: () => Promise<T>): Promise<T> => work()

export const tellOtherPages = (): void => {}

export const onOtherPagesChange = (_listener: () => void): void => {}

export const restartPage = (): void => {}
