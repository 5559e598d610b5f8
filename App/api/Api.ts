/*
 * Merges `setters` and the connected method tables into one flat object, so callers name a method
 * and not the service behind it. Each `connect` call binds its tables to one client, and that
 * client decides the base URL, headers, cookies and transforms of their requests. The plain `get`
 * is bound to `clients.v3`, so its responses pass through the cart, review and settlement
 * transforms too. Spreads apply in order: if two tables share a name, the later one silently
 * replaces the earlier, and the call goes to another client. Connecting sends nothing, because a
 * request is described only when its method is called.
 */
import {clients} from './clients';
import {connect} from './connect';
import {customMethods} from './methods/custom';
import {gatewayAppMethods} from './methods/gateway/app';
import {gatewayCatalogMethods} from './methods/gateway/catalog';
import {gatewayClaimMethods} from './methods/gateway/claim';
import {gatewayItemMethods} from './methods/gateway/item';
import {gatewayItemListMethods} from './methods/gateway/itemList';
import {gatewayLocationMethods} from './methods/gateway/location';
import {gatewayManifestMethods} from './methods/gateway/manifest';
import {gatewayOrderMethods} from './methods/gateway/order';
import {gatewayUserMethods} from './methods/gateway/user';
import {gatewayWishMethods} from './methods/gateway/wish';
import {giftMethods} from './methods/gift';
import {imageSearchMethods} from './methods/imageSearch';
import {ivuMethods} from './methods/ivu';
import {lumariMethods} from './methods/lumari';
import {mapiCatalogMethods} from './methods/mapi/catalog';
import {mapiClaimMethods} from './methods/mapi/claim';
import {mapiOrderMethods} from './methods/mapi/order';
import {mapiUserMethods} from './methods/mapi/user';
import {mapiWishMethods} from './methods/mapi/wish';
import {mindboxMethods} from './methods/mindbox';
import {refundMethods} from './methods/refund';
import {shuttleMethods} from './methods/shuttle';
import {siteMethods} from './methods/site';
import {socialMethods} from './methods/social';
import {svcMethods} from './methods/svc';
import {cartMethods} from './methods/v3/cart';
import {catalogMethods} from './methods/v3/catalog';
import {claimMethods} from './methods/v3/claim';
import {jpMethods} from './methods/v3/jp';
import {locationMethods} from './methods/v3/location';
import {orderMethods} from './methods/v3/order';
import {reviewMethods} from './methods/v3/review';
import {userMethods} from './methods/v3/user';
import {wishMethods} from './methods/v3/wish';
import {v4AppMethods} from './methods/v4/app';
import {v4CatalogMethods} from './methods/v4/catalog';
import {v4DeliveryMethods} from './methods/v4/delivery';
import {v4OrderMethods} from './methods/v4/order';
import {v6Methods} from './methods/v6';
import {get} from './request';
import {setters} from './setters';

/**
 * All API methods by name. They never throw: a failed request returns a response with a `problem`.
 */
export const Api = {
  ...setters,
  ...connect(clients.v3, {
    get,
    ...userMethods,
    ...locationMethods,
    ...catalogMethods,
    ...reviewMethods,
    ...cartMethods,
    ...wishMethods,
    ...orderMethods,
    ...jpMethods,
    ...claimMethods,
  }),
  ...connect(clients.v4, {
    ...v4DeliveryMethods,
    ...v4OrderMethods,
    ...v4CatalogMethods,
    ...v4AppMethods,
  }),
  ...connect(clients.v6, v6Methods),
  ...connect(clients.mapi, {
    ...mapiUserMethods,
    ...mapiCatalogMethods,
    ...mapiWishMethods,
    ...mapiOrderMethods,
    ...mapiClaimMethods,
  }),
  ...connect(clients.gateway, {
    ...gatewayItemListMethods,
    ...gatewayItemMethods,
    ...gatewayCatalogMethods,
    ...gatewayWishMethods,
    ...gatewayUserMethods,
    ...gatewayLocationMethods,
    ...gatewayOrderMethods,
    ...gatewayClaimMethods,
    ...gatewayAppMethods,
  }),
  ...connect(clients.manifest, gatewayManifestMethods),
  ...connect(clients.shuttle, shuttleMethods),
  ...connect(clients.svc, svcMethods),
  ...connect(clients.site, siteMethods),
  ...connect(clients.refund, refundMethods),
  ...connect(clients.gift, giftMethods),
  ...connect(clients.lumari, lumariMethods),
  ...connect(clients.ivu, ivuMethods),
  ...connect(clients.imageSearch, imageSearchMethods),
  ...connect(clients.mindbox, mindboxMethods),
  ...connect(clients.social, socialMethods),
  ...connect(clients.custom, customMethods),
};

/**
 * Derived from the object, so a method added to a connected table appears here with no further
 * edit. A table function `(id: number) => ApiRequest<Item>` becomes `(id: number) =>
 * Promise<ApiResponse<Item>>`, while `setters` keep their own signatures. For a name in two
 * tables, the type follows the later spread, as the value does, so a clash shows up at compile
 * time only where a caller doesn't fit the new signature. Type and value can share one name
 * because TypeScript keeps them apart.
 */
export type Api = typeof Api;
