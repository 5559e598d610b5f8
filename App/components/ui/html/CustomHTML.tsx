import {lazyComponent} from 'App/helpers/lazyComponent';
import {Suspense, useEffect, useState} from 'react';
import type {CustomHTMLProps} from './HtmlRenderer';

// What reads and draws HTML is larger than a whole screen: it loads with the first text.
const HtmlRenderer = lazyComponent(async () => (await import('./HtmlRenderer')).HtmlRenderer);

/** Draws HTML of the server as native views. Nothing in it runs. */
export const CustomHTML = (props: CustomHTMLProps) => (
  <Suspense fallback={null}>
    <HtmlRenderer {...props} />
  </Suspense>
);

/** Whether such texts show at once. A page that has them from its start waits for that, or they push down what follows. */
export const useIsHtmlReady = () => {
  const [isThere, setIsThere] = useState(false);
  useEffect(() => {
    HtmlRenderer.load().then(() => setIsThere(true));
  }, []);
  return isThere;
};
