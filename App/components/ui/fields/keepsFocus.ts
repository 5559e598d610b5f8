/** In a browser a press on a button beside a field would take the focus away from it, and might hide the button. */
export const KEEPS_FOCUS = {onMouseDown: (event: Event) => event.preventDefault()};
