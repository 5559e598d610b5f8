/** Which key presses what. Browsers do it only for real links and boxes; ours have no address, and more than a tick to show. */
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

/** Where a closed sheet gives the focus back, browsers may frame it as the keyboard's, though a finger has closed it. */
const unframed = document.createElement('style');
unframed.textContent = '.pressed :focus-visible:not(input,textarea){outline:none}';
document.head.append(unframed);
for (const type of ['pointerdown', 'keydown']) {
  const note = () => document.body.classList.toggle('pressed', type === 'pointerdown');
  document.addEventListener(type, note, true);
}
