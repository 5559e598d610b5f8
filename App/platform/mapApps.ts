import {Platform} from 'react-native';

type Target = {lat: number; lon: number; name?: string};
export type MapApp = {id: 'own' | 'yandex' | 'twoGis' | 'google'; name: string; address: string};

/** Returns the map apps that can show the way to a place, each with the URL that opens it. */
export const getMapApps = ({lat, lon, name = ''}: Target): MapApp[] => {
  if (Platform.OS === 'android') {
    // With a `geo:` link, Android lets the user choose one of the installed map apps.
    const label = encodeURIComponent(name);
    return [{id: 'own', name: 'Карты', address: `geo:${lat},${lon}?q=${lat},${lon}(${label})`}];
  }
  // If one of these apps is installed, a phone opens it instead of the website.
  return [
    {
      id: 'yandex',
      name: 'Яндекс Карты',
      address: `https://yandex.ru/maps/?rtext=~${lat}%2C${lon}`,
    },
    {id: 'twoGis', name: '2ГИС', address: `https://2gis.ru/directions/points/%7C${lon}%2C${lat}`},
    {
      id: 'google',
      name: 'Google Карты',
      address: `https://www.google.com/maps/dir/?api=1&destination=${lat}%2C${lon}`,
    },
  ];
};
