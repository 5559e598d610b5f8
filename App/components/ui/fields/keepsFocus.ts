/** In a browser a press on a button inside a field would take the focus away from it, and hide the button. */
export const KEEPS_FOCUS = {onMouseDown: (event: Event) => event.preventDefault()};
