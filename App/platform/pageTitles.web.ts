import {announce} from './announce';

let said = '';

/**
 * Announces the title of a new page. Screen readers don't do this, because the document isn't
 * reloaded.
 */
const sayTitle = () => {
  const title = document.title.replace(/( – )?Tavimart$/, '');
  if (title && title !== said) {
    said = title;
    announce(`Страница: ${title}`);
  }
};
sayTitle();
new MutationObserver(sayTitle).observe(document.head, {
  subtree: true,
  childList: true,
  characterData: true,
});
