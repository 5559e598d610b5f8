import type {City} from 'App/api/records/location';
import type {UserRecord} from 'App/api/records/user';
import {deviceConfig} from 'App/config/deviceConfig';

type ReportedState = {
  location?: {selectedCity?: Partial<City> | null};
  user?: {user?: Pick<UserRecord, 'id' | 'settlement_id'> | null};
};

/** Returns information about the device, the user and the city for the support team. */
export const getDeviceInfoForEMail = ({location, user}: ReportedState) => {
  const {brand, model, systemVersion, appName, appVersion, buildNumber} = deviceConfig;
  const city = location?.selectedCity;
  const signedIn = user?.user;
  // Don't report a city that the app has only assumed, unless the user's account contains a city.
  const isCityKnown = city?.id && ((city.is_detected ?? true) || signedIn?.settlement_id);
  return {
    info: `${brand} ${model} (${systemVersion})`,
    appInfo: `${appName} ${appVersion} (${buildNumber})`,
    userId: signedIn?.id ? `ID пользователя: ${signedIn.id}` : '',
    city: isCityKnown ? `${city.name} (${city.id})` : 'Город не определен',
  };
};
