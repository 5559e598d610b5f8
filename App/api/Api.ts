import {clients} from './clients';
import {connect} from './connect';
import {cartMethods} from './methods/v3/cart';
import {catalogMethods} from './methods/v3/catalog';
import {claimMethods} from './methods/v3/claim';
import {jpMethods} from './methods/v3/jp';
import {locationMethods} from './methods/v3/location';
import {orderMethods} from './methods/v3/order';
import {reviewMethods} from './methods/v3/review';
import {userMethods} from './methods/v3/user';
import {wishMethods} from './methods/v3/wish';
import {get} from './request';
import {setters} from './setters';

/** Every request of the app by name. No method rejects: a failure is a response with its `problem`. */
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
};

export type Api = typeof Api;
