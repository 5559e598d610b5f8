import {Constants} from 'App/config/Constants';
import {getHost, removeDomainName} from 'App/helpers/navigation/links';

const {domainNameMobile, linkToHighlight} = Constants;

/**
 * Whether an address is another page than the one that was opened. The app may have its own screen
 * for it.
 */
export const isOtherPage = (address: string, openedUrl = ''): boolean =>
  /^https?:/i.test(address) &&
  removeDomainName(address) !== removeDomainName(openedUrl) &&
  getHost(address) !== getHost(domainNameMobile) &&
  !address.includes(openedUrl) &&
  !openedUrl.includes(linkToHighlight);
