import type {described as nativeDescribed} from './described';

/** In browsers only sliders have a value in words. React Native's components leave the attribute for the others out. */
export const described = ((...texts: Parameters<typeof nativeDescribed>) => ({
  ref: (element: HTMLElement | null) =>
    element?.setAttribute('aria-description', texts.filter(Boolean).join(', ')),
})) as unknown as typeof nativeDescribed;
