import {account} from './constants/account';
import {banners} from './constants/banners';
import {cart} from './constants/cart';
import {delivery} from './constants/delivery';
import {items} from './constants/items';
import {jointPurchase} from './constants/jointPurchase';
import {layout} from './constants/layout';
import {lists} from './constants/lists';
import {media} from './constants/media';
import {navigation} from './constants/navigation';
import {order} from './constants/order';
import {payment} from './constants/payment';
import {phones} from './constants/phones';
import {site} from './constants/site';
import {text} from './constants/text';
import {webView} from './constants/webView';

/** Most ids and codes are defined by the server. */
export const Constants = Object.freeze({
  ...account,
  ...cart,
  ...delivery,
  ...items,
  ...jointPurchase,
  ...layout,
  ...lists,
  ...media,
  ...navigation,
  ...order,
  ...payment,
  ...phones,
  ...site,
  ...text,
  ...webView,
  banners,
  /**
   * Shared empty array and object. Use them as defaults in selectors and props, so that missing
   * data keeps the same reference between renders.
   */
  array: Object.freeze([]) as unknown as never[],
  object: Object.freeze({}) as Record<string, never>,
});
