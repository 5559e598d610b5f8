/*
 * Builds the absolute link to a brand's page on the website from its slug.
 */
import {processLink} from './links';

export const getTrademarkLink = (slug: string): string => processLink(`trademark/${slug}/`);
