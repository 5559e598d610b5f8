import type {ReactElement} from 'react';
// @ts-expect-error Only react-native-web exports this function, and it has no types.
import {unstable_createElement} from 'react-native';

/** Browsers only: creates a DOM element that also accepts the props and styles of a `View`. */
export const domElement = unstable_createElement as (tag: string, props: object) => ReactElement;
