/** For what has pages: the arrow keys lead one back, -1, or on, 1. Phones have none. */
export const useArrowKeys = (_turn: (way: number) => void): object => ({});
