import {announce} from './announce';

let said = '';

/** A new page doesn't reload the document, so that no screen reader would say where one has come. */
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
