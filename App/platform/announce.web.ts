import type {announce as nativeAnnounce} from './announce';

let region: HTMLElement | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;

/** In a shadow root, so that its `div` is empty: `overlays.ts` takes any other beside the app for an open sheet. */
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

/** Browsers read out only what is added to a region that is there already. */
export const announce: typeof nativeAnnounce = text => {
  region ??= createRegion();
  region.textContent = '';
  clearTimeout(timer);
  timer = setTimeout(() => {
    region?.append(text);
    // A screen reader that reads on to the page's end would meet the text there.
    timer = setTimeout(() => region?.replaceChildren(), 1000);
  }, 100);
};
