import {toAbsoluteLink} from 'App/helpers/navigation/links';

/** Returns the URL of the website's page that saves a card. `link` comes from the manifest. */
export const getNewCardUrl = (link?: string) => link && toAbsoluteLink(link);
