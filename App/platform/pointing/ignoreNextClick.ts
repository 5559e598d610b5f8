/** Phones know a drag from a press. */
export const ignoreNextClick = () => undefined;
