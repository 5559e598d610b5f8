/**
 * Loads code that may be asked for ahead of its use. Once it has come, `lazy` gets it at once: for a
 * promise that it must wait for, React shows a fallback, and keeps that for a third of a second. A failed
 * load is tried once more.
 */
export const loadOnce = <Module extends object>(load: () => Promise<Module>) => {
  let loaded: Promise<Module> | undefined;
  return (): Promise<Module> =>
    loaded ??
    load()
      .catch(load)
      .then(module => {
        loaded = Object.assign(Promise.resolve(module), {
          // biome-ignore lint/suspicious/noThenProperty: a promise that doesn't make anybody wait
          then: (use?: (module: Module) => unknown) => use?.(module),
          catch: () => loaded,
        }) as Promise<Module>;
        return module;
      });
};
