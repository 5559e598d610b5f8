import {processLink} from './links';

/** The site's page of a brand. */
export const getTrademarkLink = (slug: string): string => processLink(`trademark/${slug}/`);
