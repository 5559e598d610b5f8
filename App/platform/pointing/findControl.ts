import type {Control} from './strayPress';

type ElementOnPhone = Control & {
  parentElement: ElementOnPhone | null;
  __internalInstanceHandle?: {memoizedProps?: {onClick?: unknown} | null};
};

/** What takes the press of an element: itself, or what it is the text or the icon of. React Native tells nobody else. */
export const findControl = (pressed: unknown): Control | undefined => {
  let element = pressed as ElementOnPhone | null | undefined;
  while (element && !element.__internalInstanceHandle?.memoizedProps?.onClick) {
    element = element.parentElement;
  }
  return element ?? undefined;
};
