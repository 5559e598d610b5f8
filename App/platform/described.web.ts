import type {described as nativeDescribed} from './described';

/** In browsers only sliders have a value in words. React Native's components leave the attribute for the others out. */
export const described = ((text: string) => ({
  ref: (element: HTMLElement | null) => element?.setAttribute('aria-description', text),
})) as unknown as typeof nativeDescribed;
