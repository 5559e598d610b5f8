import type {WebPageProps} from './WebPage';

type Source = WebPageProps['source'];

/**
 * Returns the source for a page of the site that exchanges messages with the app. On phones, this
 * is `source` itself. Browsers load the page first and return undefined in the meantime. A new
 * `attempt` loads the page again.
 */
export const useSitePage = (source: Source, _attempt: number): Source | undefined => source;
