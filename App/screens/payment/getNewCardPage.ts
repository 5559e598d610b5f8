import {toAbsoluteLink} from 'App/helpers/navigation/links';

/** The site's page that saves a card, as the manifest names it. */
export const getNewCardPage = (link?: string) => link && toAbsoluteLink(link);
