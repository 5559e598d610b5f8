/** Phones scroll on a thread of their own, and need nothing here. */
export {};
