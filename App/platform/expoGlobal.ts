/** On phones, the app's native code provides the global `expo`. */
export {};
