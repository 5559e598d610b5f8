/** Phones need no replacement of `setImmediate`, because they scroll on a separate thread. */
export {};
