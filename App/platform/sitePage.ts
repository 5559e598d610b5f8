import type {WebPageProps} from './WebPage';

type Source = WebPageProps['source'];

/** The source for a page of the site that has to send messages to the app; nothing as long as it isn't known. */
export const useSitePage = (source: Source, _attempt: number): Source | undefined => source;
