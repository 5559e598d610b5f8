import {getDialogAction} from './dialogs';

/**
 * Text of the dialog for a blocked tab. Browsers block a tab if it opens too long after the press:
 * after one second in Safari, after five in others.
 */
export const BLOCKED_TAB = {
  title: 'Браузер не открыл новую\u00a0вкладку',
  text: 'Нажмите «Открыть»',
  button: 'Открыть',
};

/**
 * Shows a button that opens the blocked tab, because browsers allow tabs that open immediately
 * after a press.
 */
export const offerBlockedTab = (open: () => void): void => {
  const {title, text, button} = BLOCKED_TAB;
  getDialogAction(title, text, [
    {text: 'Отмена', style: 'cancel'},
    {text: button, isPreferred: true, onPress: open},
  ]);
};

let tab: Window | null = null;
let isBlank = false;

export const closeExternalTab = (): void => {
  tab?.close();
  tab = null;
};

/**
 * Opens an empty tab during a press, because browsers would block it later. `showInExternalTab`
 * opens the page in it. Returns a function that closes this tab, but not a newer one.
 */
export const openExternalTab = (): (() => void) => {
  closeExternalTab();
  const opened = window.open('about:blank');
  tab = opened;
  isBlank = true;
  if (tab) {
    const {document: page} = tab;
    page.documentElement.lang = 'ru';
    page.documentElement.style.colorScheme = 'light dark';
    page.title = 'Загрузка…';
    page.body.textContent = 'Загрузка…';
  }
  return () => {
    if (tab === opened) {
      closeExternalTab();
    }
  };
};

/** Opens an address in the tab with a POST request that contains the fields. */
const submit = ({document: page}: Window, address: string, fields: object) => {
  const form = page.createElement('form');
  form.method = 'post';
  form.action = address;
  for (const [name, value] of Object.entries(fields)) {
    const field = page.createElement('input');
    field.type = 'hidden';
    field.name = name;
    field.value = String(value);
    form.append(field);
  }
  page.body.append(form);
  // Call the method of the prototype, because a field named "submit" would hide the form's own.
  HTMLFormElement.prototype.submit.call(form);
};

const parse = (address: string): URL | undefined => {
  try {
    return new URL(address);
  } catch {
    return undefined;
  }
};

/**
 * Opens a page in the prepared tab, or in a new one. If there are `fields`, sends them to the page
 * with a POST request. Returns false if the URL is invalid or the browser has blocked the tab.
 */
export const showInExternalTab = (address: string, fields?: object): boolean => {
  const url = parse(address);
  // Don't open `javascript:` URLs, because they would run as part of the app.
  if (!url || url.protocol === 'javascript:') {
    return false;
  }
  const hasPreparedTab = tab && !tab.closed && isBlank;
  if (!hasPreparedTab) {
    openExternalTab();
  }
  if (!tab) {
    return false;
  }
  isBlank = false;
  const isOtherSite = url.origin !== window.location.origin;
  if (isOtherSite) {
    // Remove `opener`, because the other site could use it to open another page in place of the
    // app.
    tab.opener = null;
  }
  if (fields) {
    submit(tab, address, fields);
  } else {
    tab.location.replace(address);
  }
  if (isOtherSite) {
    // Forget the tab, so that the app can't close a page of another site. The user closes it.
    tab = null;
  }
  return true;
};

/**
 * Returns the URL that a page of the sample shop reports from the tab. Ignores all other messages.
 */
export const getVisitedUrl = ({source, origin, data}: MessageEvent): string | undefined =>
  source === tab && origin === window.location.origin && typeof data === 'string'
    ? data
    : undefined;
