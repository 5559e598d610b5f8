import type {Control} from './strayPress';

type ElementOnPhone = Control & {
  parentElement: ElementOnPhone | null;
  __internalInstanceHandle?: {
    stateNode?: {
      canonical: {currentProps: {onClick?: unknown; accessibilityState?: {disabled?: boolean}}};
    } | null;
  };
};

/** Whether the element can be pressed. Only React Native's internals show this. */
const takesPresses = ({__internalInstanceHandle: handle}: ElementOnPhone) => {
  const props = handle?.stateNode?.canonical.currentProps;
  return !!props?.onClick && !props.accessibilityState?.disabled;
};

/**
 * Returns the control that handles a press on this element: the element itself or the nearest one
 * around it that isn't disabled.
 */
export const findControl = (pressed: unknown): Control | undefined => {
  let element = pressed as ElementOnPhone | null | undefined;
  while (element && !takesPresses(element)) {
    element = element.parentElement;
  }
  return element ?? undefined;
};
