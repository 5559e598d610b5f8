import type {described as nativeDescribed} from './described';

/** In browsers only sliders have a value in words. React Native drops the attribute for the others: a ref sets it. */
export const described = ((...texts: Parameters<typeof nativeDescribed>) => ({
  ref: (element: HTMLElement | null) =>
    element?.setAttribute('aria-description', texts.filter(Boolean).join(', ')),
})) as unknown as typeof nativeDescribed;
