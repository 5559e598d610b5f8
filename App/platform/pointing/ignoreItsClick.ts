/** Phones know a drag from a press. */
export const ignoreItsClick = () => undefined;
