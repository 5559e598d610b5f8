import {clients} from './clients';
import {connect} from './connect';
import {cartMethods} from './methods/cart';
import {get} from './request';
import {setters} from './setters';

/** Every request of the app by name. No method rejects: a failure is a response with its `problem`. */
export const Api = {
  ...setters,
  ...connect(clients.v3, {get}),
  ...connect(clients.v3, cartMethods),
};

export type Api = typeof Api;
