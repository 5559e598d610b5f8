import type {described as nativeDescribed} from './described';

/**
 * In browsers, only sliders and similar controls can have a text as their value. Others need
 * `aria-description`. A ref sets it, because React Native's components don't pass it on.
 */
export const described = ((...texts: Parameters<typeof nativeDescribed>) => ({
  ref: (element: HTMLElement | null) =>
    element?.setAttribute('aria-description', texts.filter(Boolean).join(', ')),
})) as unknown as typeof nativeDescribed;
