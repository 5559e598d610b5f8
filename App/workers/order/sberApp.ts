import {Constants} from 'App/config/Constants';
import {hasAppFor} from 'App/platform/installedApps';

/**
 * Whether one of the bank's apps is installed, so that SberPay can be offered. Checked each time,
 * because the user may have installed one since.
 */
export const getSberApp = () => hasAppFor(Constants.arrayOfSberLinks);
