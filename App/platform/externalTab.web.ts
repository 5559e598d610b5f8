import {getDialogAction} from './dialogs';

/** Browsers refuse a tab that comes too long after the press: Safari after a second, others after five. */
export const BLOCKED_TAB = {
  title: 'Браузер не открыл новую\u00a0вкладку',
  text: 'Откройте её кнопкой',
  button: 'Открыть',
};

/** Offers the buyer a button for the refused tab: browsers allow one that a press opens at once. */
export const offerBlockedTab = (open: () => void): void => {
  const {title, text, button} = BLOCKED_TAB;
  getDialogAction(title, text, [
    {text: 'Отмена', style: 'cancel'},
    {text: button, isPreferred: true, onPress: open},
  ]);
};

let tab: Window | null = null;
/** No page has been loaded into the tab yet. */
let isBlank = false;

export const closeExternalTab = (): void => {
  tab?.close();
  tab = null;
};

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
  // A field named "submit" would hide the form's own method.
  HTMLFormElement.prototype.submit.call(form);
};

const parse = (address: string): URL | undefined => {
  try {
    return new URL(address);
  } catch {
    return undefined;
  }
};

/** Leads the open tab to a page. Answers whether there is a tab: the browser may have refused it. */
export const showInExternalTab = (address: string, fields?: object): boolean => {
  const url = parse(address);
  // A script would run as a part of the app.
  if (!url || url.protocol === 'javascript:') {
    return false;
  }
  if (!tab || tab.closed || !isBlank) {
    openExternalTab();
  }
  if (!tab) {
    return false;
  }
  isBlank = false;
  const isStranger = url.origin !== window.location.origin;
  if (isStranger) {
    // With `opener` the other site could lead the app itself to another page.
    tab.opener = null;
  }
  if (fields) {
    submit(tab, address, fields);
  } else {
    tab.location.replace(address);
  }
  if (isStranger) {
    // From here on only the buyer can close it.
    tab = null;
  }
  return true;
};

/** The address that a page of the sample shop says it leads to. Messages from anybody else are ignored. */
export const getVisitedUrl = ({source, origin, data}: MessageEvent): string | undefined =>
  source === tab && origin === window.location.origin && typeof data === 'string'
    ? data
    : undefined;
