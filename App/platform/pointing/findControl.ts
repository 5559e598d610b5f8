import type {Control} from './strayPress';

type ElementOnPhone = Control & {
  parentElement: ElementOnPhone | null;
  __internalInstanceHandle?: {
    stateNode?: {
      canonical: {currentProps: {onClick?: unknown; accessibilityState?: {disabled?: boolean}}};
    } | null;
  };
};

/** Only React Native's internals tell whether an element takes presses. */
const takesPresses = ({__internalInstanceHandle: handle}: ElementOnPhone) => {
  const props = handle?.stateNode?.canonical.currentProps;
  return !!props?.onClick && !props.accessibilityState?.disabled;
};

/** What takes the press of an element: itself, or what it lies on. A button that is busy takes none. */
export const findControl = (pressed: unknown): Control | undefined => {
  let element = pressed as ElementOnPhone | null | undefined;
  while (element && !takesPresses(element)) {
    element = element.parentElement;
  }
  return element ?? undefined;
};
