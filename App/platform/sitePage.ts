import type {WebPageProps} from './WebPage';

type Source = WebPageProps['source'];

/** How a page of the site is shown that has to tell the app of itself; nothing as long as that isn't known. */
export const useSitePage = (source: Source, _attempt: number): Source | undefined => source;
