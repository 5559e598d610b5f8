/** Phones need nothing here. */
export {};
