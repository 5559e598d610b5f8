/**
 * Returns props that turn pages with the arrow keys. `turn` gets -1 for the left key and 1 for the
 * right key. Phones have no arrow keys.
 */
export const useArrowKeys = (_turn: (way: number) => void): object => ({});
