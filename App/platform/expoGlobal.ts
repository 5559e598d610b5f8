/** Phones have it in their native part. */
export {};
