/**
 * Props for the container of a button in a text field. In browsers, they keep the focus in the
 * field when the user presses the button, because a blur could hide the button.
 */
export const KEEPS_FOCUS = {onMouseDown: (event: Event) => event.preventDefault()};
