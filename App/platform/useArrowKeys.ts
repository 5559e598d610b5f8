/**
 * Returns no props on phones, which have no arrow keys. In browsers, the props turn pages with
 * these keys: `turn` gets -1 for the left key and 1 for the right key.
 */
export const useArrowKeys = (_turn: (direction: number) => void): object => ({});
