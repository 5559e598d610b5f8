const LOCATION_USE =
  'Геопозиция будет использована, чтобы показать ближайшие пункты выдачи и найти адрес доставки.';

/**
 * Config plugins, used only to generate the native projects. They aren't in `app.json`, because the
 * app imports that file, so its startup code would contain them.
 */
const plugins = [
  [
    'expo-splash-screen',
    {
      image: './assets/splash.png',
      imageWidth: 155,
      backgroundColor: '#1B1D23',
    },
  ],
  [
    'expo-camera',
    {
      cameraPermission:
        'Камера нужна, чтобы искать товары по фото и штрихкоду и прикладывать снимки к отзывам и претензиям.',
      microphonePermission: 'Микрофон нужен, чтобы снимать видео со звуком.',
    },
  ],
  [
    'expo-image-picker',
    {
      photosPermission:
        'Доступ к фото нужен, чтобы искать по ним товары и прикладывать их к отзывам и претензиям.',
    },
  ],
  [
    'expo-tracking-transparency',
    {
      userTrackingPermission:
        'С разрешением мы покажем рекламу и подборки, которые подходят именно вам.',
    },
  ],
  [
    'expo-secure-store',
    {
      faceIDPermission: false,
    },
  ],
  [
    'expo-quick-actions',
    {
      androidIcons: {
        search: {
          foregroundImage: './assets/shortcut-search.png',
          backgroundColor: '#ECEEF2',
        },
        catalog: {
          foregroundImage: './assets/shortcut-catalog.png',
          backgroundColor: '#ECEEF2',
        },
        wish: {
          foregroundImage: './assets/shortcut-wish.png',
          backgroundColor: '#ECEEF2',
        },
        cart: {
          foregroundImage: './assets/shortcut-cart.png',
          backgroundColor: '#ECEEF2',
        },
      },
    },
  ],
  [
    'expo-location',
    {
      locationWhenInUsePermission: LOCATION_USE,
      locationAlwaysPermission: false,
      locationAlwaysAndWhenInUsePermission: LOCATION_USE,
      motionUsagePermission: 'Приложение не следит за движением.',
    },
  ],
  // iOS 27 ends apps without a scene delegate.
  ['expo-build-properties', {ios: {enableSceneSupport: true}}],
  '@maplibre/maplibre-react-native',
  './scripts/withBankApps',
  './scripts/withOptionalFeatures',
  './scripts/withLinks',
  './scripts/withNetworkTimeouts',
];

// Keep plugins from `app.json`, too: the guides of packages tell people to add them there.
module.exports = ({config}) => ({...config, plugins: [...(config.plugins ?? []), ...plugins]});
