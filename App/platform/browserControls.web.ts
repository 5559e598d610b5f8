/**
 * Selectors of the elements that each key presses. Browsers only do this for links with an address
 * and for their own checkboxes. The app's links have no address, and its checkboxes are custom
 * elements.
 */
const CONTROLS_BY_KEY: Record<string, string> = {
  Enter: '[role="link"]:not(a)',
  ' ': ':is([role="checkbox"], [role="radio"], [role="tab"]):not(input)',
};

/**
 * Clicks the focused control if the user presses its key and the browser doesn't click it
 * automatically.
 */
const pressByKey = (event: KeyboardEvent) => {
  const {key, repeat} = event;
  const target = event.target as HTMLElement;
  const selector = CONTROLS_BY_KEY[key];
  if (!selector || !target.matches(selector)) {
    return;
  }
  if (key === ' ') {
    // Otherwise, the space key would also scroll the page.
    event.preventDefault();
  }
  if (!repeat) {
    target.click();
  }
};
document.addEventListener('keydown', pressByKey, true);
