import type {ReactElement} from 'react';
// @ts-expect-error Only the browsers' side of the package has it, and that has no types.
import {unstable_createElement} from 'react-native';

/** Browsers only: one of the DOM's own elements, which takes the props and styles of a view beside its own. */
export const domElement = unstable_createElement as (tag: string, props: object) => ReactElement;
