import type {described as nativeDescribed} from './described';

/**
 * In browsers only sliders have a value in words. Other controls have `aria-description`, which React Native's
 * components don't pass on: so a ref sets it.
 */
export const described = ((...texts: Parameters<typeof nativeDescribed>) => ({
  ref: (element: HTMLElement | null) =>
    element?.setAttribute('aria-description', texts.filter(Boolean).join(', ')),
})) as unknown as typeof nativeDescribed;
