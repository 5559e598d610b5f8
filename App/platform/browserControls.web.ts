/**
 * Which key presses what. Browsers do it only for links with an address and for their own checkboxes: our links have
 * none, and our checkboxes show more than a tick.
 */
const KEYS: Record<string, string> = {
  Enter: '[role="link"]:not(a)',
  ' ': ':is([role="checkbox"], [role="radio"], [role="tab"]):not(input)',
};

const pressByKey = (event: KeyboardEvent) => {
  const {key, repeat} = event;
  const target = event.target as HTMLElement;
  const pressed = KEYS[key];
  if (!pressed || !target.matches(pressed)) {
    return;
  }
  if (key === ' ') {
    // It would scroll the page.
    event.preventDefault();
  }
  if (!repeat) {
    target.click();
  }
};
document.addEventListener('keydown', pressByKey, true);
