import {Colors} from 'App/theme/Colors';
import type {DialogButton, getDialogAction as showNativeDialog} from './dialogs';

/** The font that the rest of the app uses. */
const FONT = '-apple-system, BlinkMacSystemFont, "Segoe UI", Roboto, Helvetica, Arial, sans-serif';

const CSS = `
  dialog.alert {
    inset: 0; box-sizing: border-box; width: auto; max-width: none; height: auto; max-height: none; padding: 16px;
    border: 0; background: ${Colors.black54};
  }
  .alert::backdrop { background: none; }
  .alert[open] { display: flex; }
  .alert > div {
    box-sizing: border-box; width: 340px; margin: auto; padding: 24px 24px 12px; border-radius: 16px;
    font: 400 16px/22px ${FONT}; color: ${Colors.grey87}; background: ${Colors.white};
  }
  .alert h2 { margin: 0 0 8px; font: 600 18px/24px ${FONT}; }
  .alert p { margin: 0; white-space: pre-line; overflow-wrap: anywhere; }
  .alert :is(h2, p):empty { display: none; }
  .alert .buttons { display: flex; flex-wrap: wrap; gap: 4px; justify-content: end; margin: 12px -12px 0; }
  .alert button {
    min-height: 44px; padding: 0 12px; border: 0; border-radius: 8px; cursor: pointer;
    font: inherit; font-weight: 600; color: ${Colors.taviBlue}; background: none;
  }
  .alert button:hover { background: ${Colors.black12}; }
  .alert .cancel { font-weight: 400; }
  .alert .destructive { color: ${Colors.red}; }
  @media (prefers-color-scheme: dark) {
    .alert > div { color: ${Colors.white}; background: ${Colors.grey76}; }
    .alert button { color: ${Colors.lightBlueSky}; }
    .alert button:hover { background: ${Colors.white10}; }
    .alert .destructive, .alert .destructive:hover { color: ${Colors.white}; background: ${Colors.red}; }
  }
`;

let lastId = 0;

const createText = (tag: 'h2' | 'p', text: string): HTMLElement => {
  lastId += 1;
  return Object.assign(document.createElement(tag), {id: `alert-${lastId}`, textContent: text});
};

/**
 * Stops the `keyup` event of the Escape key. The dialog has closed on `keydown`, and `keyup` would
 * also close the sheet underneath.
 */
const keepSheetOpen = (event: KeyboardEvent) => {
  if (event.key === 'Escape') {
    event.stopImmediatePropagation();
  }
};

const createButtons = (dialog: HTMLDialogElement, buttons: DialogButton[]): HTMLElement => {
  // Focus a harmless button, so that pressing Enter at once doesn't delete anything.
  const focused =
    buttons.find(({isPreferred}) => isPreferred) ??
    buttons.find(button => button.style === 'cancel');
  const row = Object.assign(document.createElement('div'), {className: 'buttons'});
  row.append(
    ...buttons.map(button => {
      const element = Object.assign(document.createElement('button'), {
        className: button.style ?? '',
        textContent: button.text,
        autofocus: button === focused,
      });
      // Close the dialog first, because the button may open another dialog or screen.
      element.addEventListener('click', () => {
        dialog.close('pressed');
        button.onPress?.();
      });
      return element;
    }),
  );
  return row;
};

/** Browsers have no dialog with custom buttons, so this creates one. */
export const getDialogAction: typeof showNativeDialog = (
  title,
  message,
  buttons,
  {onDismiss} = {},
) => {
  const dialog = Object.assign(document.createElement('dialog'), {className: 'alert'});
  const style = Object.assign(document.createElement('style'), {textContent: CSS});
  const content = document.createElement('div');
  const heading = createText('h2', title);
  const text = createText('p', message);
  dialog.setAttribute('role', 'alertdialog');
  dialog.setAttribute('aria-labelledby', title ? heading.id : text.id);
  if (title) {
    dialog.setAttribute('aria-describedby', text.id);
  }

  content.append(heading, text, createButtons(dialog, buttons));
  dialog.append(style, content);
  dialog.addEventListener('click', ({target}) => {
    if (target === dialog) {
      dialog.close();
    }
  });
  // Escape closes only the dialog, not the sheet underneath.
  dialog.addEventListener('cancel', () =>
    document.addEventListener('keyup', keepSheetOpen, {capture: true, once: true}),
  );
  dialog.addEventListener('close', () => {
    dialog.remove();
    // Only a press on a button sets `returnValue`.
    if (!dialog.returnValue) {
      onDismiss?.();
    }
  });
  document.body.append(dialog);
  dialog.showModal();
};
