import type {announce as nativeAnnounce} from './announce';

let region: HTMLElement | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;

/** Hidden from the rest of the page, where anything beside the app counts as a sheet over it. */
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

/** Browsers read out what comes into a region that was there before. */
export const announce: typeof nativeAnnounce = text => {
  region ??= createRegion();
  region.textContent = '';
  clearTimeout(timer);
  timer = setTimeout(() => {
    region?.append(text);
    // Whoever reads on to the page's end would come to it.
    timer = setTimeout(() => region?.replaceChildren(), 1000);
  }, 100);
};
