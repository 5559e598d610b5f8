/**
 * Props for the container of a button in a text field. Otherwise pressing the button in a browser
 * would blur the field, which could hide the button.
 */
export const KEEPS_FOCUS = {onMouseDown: (event: Event) => event.preventDefault()};
