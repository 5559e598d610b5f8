import {deviceConfig} from 'App/config/deviceConfig';
import type {RouteName} from 'App/navigation/routes';

/**
 * Shortcut in the menu of the app icon on the home screen. `url` consists of a route name, a
 * vertical bar and the route's params as JSON.
 */
const shortcut = (
  type: string,
  title: string,
  icon: 'search' | 'catalog' | 'wish' | 'cart',
  url: string,
) => ({
  type,
  title,
  // Omit the subtitle on iOS, which would show the title twice.
  ...(deviceConfig.isIOS ? {} : {subtitle: title}),
  icon,
  userInfo: {url},
});

export const navigation = {
  /** Routes that a link opens as a new page, even if another page of the route is open. */
  notUniqueScreen: [
    'ItemView',
    'ItemList',
    'PromoList',
    'Category',
    'TrademarkBushes',
  ] satisfies RouteName[] as readonly string[],
  /** Part of a URL that makes browsers scroll to a text. */
  linkToHighlight: '#:~:text=',
  shortcuts: [
    shortcut('SearchByCatalog', 'Поиск', 'search', 'SearchContent|{}'),
    shortcut('SearchByCatalog', 'Каталог', 'catalog', 'TabSearch|{"screen": "Search"}'),
    shortcut('WishList', 'Избранное', 'wish', 'TabWish|{"screen": "WishList"}'),
    shortcut('Orders', 'Корзина', 'cart', 'TabCart|{"screen": "Cart"}'),
  ],
  installerNames: {
    googlePlay: 'com.android.vending',
    ruStore: 'ru.vk.store',
    appGallery: 'com.huawei.appmarket',
    appstore: 'AppStore',
  },
} as const;
