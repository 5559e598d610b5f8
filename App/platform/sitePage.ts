import type {WebPageProps} from './WebPage';

type Source = WebPageProps['source'];

/**
 * Lets a web page exchange messages with the app. On phones, this works with `source` itself.
 * Browsers load the page first and return undefined in the meantime. A new `attempt` loads the page
 * again.
 */
export const useSitePage = (source: Source, _attempt: number): Source | undefined => source;
