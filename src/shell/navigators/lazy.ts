/** Gives a screen when it is first opened: at once, or when its code has arrived. */
export type ScreenSource<Screen> = () => Screen | Promise<Screen>

/** The screen that a file exports under this name. In the browser the file is not part of the first load. */
export const lazy =
  <Module, Name extends keyof Module>(load: () => Promise<Module>, name: Name): ScreenSource<Module[Name]> =>
  () => {
    // Expo hands out a module that is there already as `_result`. Waiting for the promise would draw an empty frame.
    const loading: Promise<Module> & { _result?: Module | Promise<Module> } = load()
    const module = loading._result ?? loading
    return module instanceof Promise ? loading.then((loaded) => loaded[name]) : module[name]
  }
