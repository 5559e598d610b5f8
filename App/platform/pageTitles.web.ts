import {announce} from './announce';

let lastTitle = '';

/**
 * Announces the title of a new page. Screen readers don't do this, because the document isn't
 * reloaded.
 */
const announceTitle = () => {
  const title = document.title.replace(/( – )?Tavimart$/, '');
  if (title && title !== lastTitle) {
    lastTitle = title;
    announce(`Страница: ${title}`);
  }
};
announceTitle();
new MutationObserver(announceTitle).observe(document.head, {
  subtree: true,
  childList: true,
  characterData: true,
});
