import type {WebPageProps} from './WebPage';

type Source = WebPageProps['source'];

/**
 * Returns the source for a page of the site that exchanges messages with the app. Undefined while
 * it loads.
 */
export const useSitePage = (source: Source, _attempt: number): Source | undefined => source;
