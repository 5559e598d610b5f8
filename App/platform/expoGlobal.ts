/** On phones the app's native part provides the global `expo`. */
export {};
