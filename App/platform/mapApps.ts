import {Platform} from 'react-native';

type Target = {lat: number; lon: number; name?: string};
export type MapApp = {id: 'own' | 'yandex' | 'twoGis' | 'google'; name: string; address: string};

/** The maps that can show the way to a place, each by an address that opens it. */
export const getMapApps = ({lat, lon, name = ''}: Target): MapApp[] => {
  if (Platform.OS === 'android') {
    // Android itself asks which of the installed ones to take.
    const label = encodeURIComponent(name);
    return [{id: 'own', name: 'Карты', address: `geo:${lat},${lon}?q=${lat},${lon}(${label})`}];
  }
  // Where one of these apps is installed, a phone opens it in place of its site.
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
