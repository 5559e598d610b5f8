import {lazyComponent} from 'App/helpers/lazyComponent';
import {Suspense, useEffect, useState} from 'react';
import type {CustomHTMLProps} from './HtmlRenderer';

// Imported lazily, because the HTML library has more code than a whole screen.
const HtmlRenderer = lazyComponent(async () => (await import('./HtmlRenderer')).HtmlRenderer);

/** Renders HTML from the server as native views. Scripts in it don't run. */
export const CustomHTML = (props: CustomHTMLProps) => (
  <Suspense fallback={null}>
    <HtmlRenderer {...props} />
  </Suspense>
);

/**
 * Whether `CustomHTML` renders without a delay. Pages that contain HTML from the start wait for
 * this, because a text that appears late would push down the content below.
 */
export const useIsHtmlReady = () => {
  const [isLoaded, setIsLoaded] = useState(false);
  useEffect(() => {
    HtmlRenderer.load().then(() => setIsLoaded(true));
  }, []);
  return isLoaded;
};
