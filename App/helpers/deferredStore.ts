let load: () => Promise<void> = async () => {};
let loading: Promise<void> | undefined;

/** Sets the function that loads the slices and sagas that the app doesn't need at its start. */
export const setDeferredStore = (loadPart: () => Promise<void>) => {
  load = loadPart;
  loading = undefined;
};

/**
 * Loads the deferred slices and sagas. `lazyScreen` and `lazyComponent` wait for this, so that the
 * code that they load can use the whole store.
 */
export const loadDeferredStore = () => {
  loading ??= load().catch(error => {
    loading = undefined;
    throw error;
  });
  return loading;
};
