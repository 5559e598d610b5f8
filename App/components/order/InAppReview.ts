import {logEvent} from 'App/analytics/logEvent';
import {deviceConfig} from 'App/config/deviceConfig';
import {askForReview} from 'App/platform/kits/inAppReview';

export const InAppReview = {
  /** Asks for a rating of the app, without leaving it. */
  show: async () => {
    if (await askForReview()) {
      const external = {[deviceConfig.installerPackageName]: ''};
      logEvent('appReview', {external, yMetrica: true});
    }
  },
};
