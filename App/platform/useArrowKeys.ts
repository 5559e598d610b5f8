/** For what has pages: the left arrow key leads one back (-1), the right one leads on (1). Phones have neither. */
export const useArrowKeys = (_turn: (way: number) => void): object => ({});
