import {Constants} from 'App/config/Constants';
import {getHost, removeDomainName} from 'App/helpers/navigation/links';

const {domainNameMobile, linkToHighlight} = Constants;

/** Whether a new address is another page than the one that was opened, so that the app may have a screen for it. */
export const isOtherPage = (address: string, openedUrl = ''): boolean =>
  /^https?:/i.test(address) &&
  removeDomainName(address) !== removeDomainName(openedUrl) &&
  getHost(address) !== getHost(domainNameMobile) &&
  !address.includes(openedUrl) &&
  !openedUrl.includes(linkToHighlight);
