import type {announce as nativeAnnounce} from './announce';

let region: HTMLElement | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;

/**
 * Creates the element whose text screen readers announce. It is in a shadow root, because
 * `overlays.ts` takes any other `div` with content next to the app for an open sheet.
 */
const createRegion = () => {
  const host = document.createElement('div');
  const element = document.createElement('div');
  element.setAttribute('aria-live', 'polite');
  element.style.cssText =
    'position:absolute;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)';
  host.attachShadow({mode: 'closed'}).append(element);
  document.body.append(host);
  return element;
};

/** Browsers only announce text that is added to an existing region. */
export const announce: typeof nativeAnnounce = text => {
  region ??= createRegion();
  region.textContent = '';
  clearTimeout(timer);
  timer = setTimeout(() => {
    region?.append(text);
    // Remove the text. Otherwise, a screen reader would find it at the end of the page.
    timer = setTimeout(() => region?.replaceChildren(), 1000);
  }, 100);
};
