/**
 * Selectors of the custom links, checkboxes, radio buttons and tabs that each key must click.
 * Browsers only do this for native controls, such as `<a>` and `<input>`.
 */
const CONTROLS_BY_KEY: Record<string, string> = {
  Enter: '[role="link"]:not(a)',
  ' ': ':is([role="checkbox"], [role="radio"], [role="tab"]):not(input)',
};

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
