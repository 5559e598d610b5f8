import {Constants} from 'App/config/Constants';
import {getHost, removeDomainName} from 'App/helpers/navigation/links';

const {domainNameMobile, linkToHighlight} = Constants;

/**
 * Whether an address leads away from the opened page, so that the app may have its own screen for
 * it. Links to the mobile site, and all links of a page that was opened at a highlighted text, load
 * in the web view instead.
 */
export const isOtherPage = (address: string, openedUrl = ''): boolean =>
  /^https?:/i.test(address) &&
  removeDomainName(address) !== removeDomainName(openedUrl) &&
  getHost(address) !== getHost(domainNameMobile) &&
  !address.includes(openedUrl) &&
  !openedUrl.includes(linkToHighlight);
