import {deviceConfig} from 'App/config/deviceConfig';
import type {RouteName} from 'App/navigation/routes';

/** `url` holds a route and, after the bar, its parameters as JSON. */
const shortcut = (
  type: string,
  title: string,
  icon: 'search' | 'catalog' | 'wish' | 'cart',
  url: string,
) => ({
  type,
  title,
  ...(deviceConfig.isIOS ? {} : {subtitle: title}),
  icon,
  userInfo: {url},
});

export const navigation = {
  /** Routes that may stand several times in one stack. */
  notUniqueScreen: [
    'ItemView',
    'ItemList',
    'PromoList',
    'Category',
    'TrademarkBushes',
  ] satisfies RouteName[] as readonly string[],
  /** Marks an address that scrolls to a piece of text. */
  linkToHighlight: '#:~:text=',
  /** The actions of the app's icon on the home screen. */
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
