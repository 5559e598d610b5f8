import {nativeCalls} from './nativeCalls';

/** The bank's payment kit. It keeps a sign-in of its own. */
export const sberPay = nativeCalls<{logout: () => void}>('SberPay');
