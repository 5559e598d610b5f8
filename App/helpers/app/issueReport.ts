import type {City} from 'App/api/records/location';
import type {UserRecord} from 'App/api/records/user';
import {deviceConfig} from 'App/config/deviceConfig';

type ReportedState = {
  location?: {selectedCity?: Partial<City> | null};
  user?: {user?: Pick<UserRecord, 'id' | 'settlement_id'> | null};
};

export const getDeviceInfoForEMail = ({location, user}: ReportedState) => {
  const {brand, model, systemVersion, appName, appVersion, buildNumber} = deviceConfig;
  const city = location?.selectedCity;
  const account = user?.user;
  // With `is_detected: false`, the city is only a guess. Report it only if the account has a city.
  const isCityKnown = city?.id && ((city.is_detected ?? true) || account?.settlement_id);
  return {
    info: `${brand} ${model} (${systemVersion})`,
    appInfo: `${appName} ${appVersion} (${buildNumber})`,
    userId: account?.id ? `ID пользователя: ${account.id}` : '',
    city: isCityKnown ? `${city.name} (${city.id})` : 'Город не определен',
  };
};
