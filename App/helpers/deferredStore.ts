let load: () => Promise<void> = async () => {};
let loading: Promise<void> | undefined;

/** How the store and the workers get what the start does without. */
export const setDeferredStore = (loadPart: () => Promise<void>) => {
  load = loadPart;
  loading = undefined;
};

/** Whatever loads after the start waits for it, and so may use the whole store. */
export const loadDeferredStore = () => {
  loading ??= load().catch(error => {
    loading = undefined;
    throw error;
  });
  return loading;
};
