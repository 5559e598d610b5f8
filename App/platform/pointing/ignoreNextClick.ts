/** Does nothing on phones, where a drag doesn't cause a press. */
export const ignoreNextClick = () => undefined;
