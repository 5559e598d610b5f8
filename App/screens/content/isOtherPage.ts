import {Constants} from 'App/config/Constants';
import {getHost, removeDomainName} from 'App/helpers/navigation/links';

const {domainNameMobile, linkToHighlight} = Constants;

/**
 * Whether an address is another page than the one that was opened, so that the app may have its own
 * screen for it. The mobile site stays in the web view. So does every page that is opened from a
 * link to highlighted text.
 */
export const isOtherPage = (address: string, openedUrl = ''): boolean =>
  /^https?:/i.test(address) &&
  removeDomainName(address) !== removeDomainName(openedUrl) &&
  getHost(address) !== getHost(domainNameMobile) &&
  !address.includes(openedUrl) &&
  !openedUrl.includes(linkToHighlight);
