import {Constants} from 'App/config/Constants';
import {hasAppFor} from 'App/platform/installedApps';

/** SberPay needs one of the bank's apps. Asked anew each time: it may have been installed since. */
export const getSberApp = () => hasAppFor(Constants.arrayOfSberLinks);
