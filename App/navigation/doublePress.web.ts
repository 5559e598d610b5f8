import type {doublePress as nativeDoublePress} from './doublePress';

/** In a browser the next page stands there at once. Whoever goes back by quick presses isn't held up. */
export const doublePress: typeof nativeDoublePress = {
  follow: container => {
    const pressedPages = new Set<string>();
    const judge = (press: MouseEvent) => {
      const page = container.getCurrentRoute()?.key ?? '';
      const isNew = !pressedPages.has(page);
      pressedPages.add(page);
      if (isNew && press.detail > 1) {
        press.preventDefault();
        press.stopPropagation();
      }
    };
    window.addEventListener('click', judge, true);
    return () => window.removeEventListener('click', judge, true);
  },
};
