import {lazyPart} from 'App/helpers/lazyPart';
import {Suspense} from 'react';
import type {CustomHTMLProps} from './HtmlRenderer';

// What reads and draws HTML is larger than a whole screen: it loads with the first text.
const HtmlRenderer = lazyPart(async () => (await import('./HtmlRenderer')).HtmlRenderer);

/** Draws HTML of the server as native views. Nothing in it runs. */
export const CustomHTML = (props: CustomHTMLProps) => (
  <Suspense fallback={null}>
    <HtmlRenderer {...props} />
  </Suspense>
);

/** For a page that shows such texts from its start: they come with it then, and push nothing down. */
export const {load: loadHtml} = HtmlRenderer;
