import {pickupCodeActions} from 'App/store/pickupCode';
import {latest, loaded, ofUser} from './bindings';

const pickupCode = loaded(() => import('./pickupCode'));

export const orderBindings = [
  ofUser(latest(pickupCodeActions.getQROrdersRequest, pickupCode('getQROrders'))),
];
