import {logEvent} from 'App/analytics/logEvent';
import {deviceConfig} from 'App/config/deviceConfig';
import {askForReview} from 'App/platform/kits/inAppReview';

export const InAppReview = {
  /** Asks the user to rate the app without leaving it. */
  show: async () => {
    if (await askForReview()) {
      const external = {[deviceConfig.installerPackageName]: ''};
      logEvent('appReview', {external, yMetrica: true});
    }
  },
};
