/** On phones, a drag doesn't cause a press. */
export const ignoreNextClick = () => undefined;
