import {processLink} from './links';

/** Returns the link to a brand's page on the website. */
export const getTrademarkLink = (slug: string): string => processLink(`trademark/${slug}/`);
