import type {QrOrder} from 'App/api/records/order';
import {toRecords, toText} from 'App/helpers/server/coerce';
import {pickupCodeActions} from 'App/store/pickupCode';
import {appManifestSelector} from 'App/store/stuff';
import {selectUserID} from 'App/store/user';
import {storedPickupCode} from 'App/workers/storedPickupCode';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {call, put, select} from 'typed-redux-saga';

/**
 * Loads the PIN for collecting orders, and the list of orders that are ready. If only the list
 * fails to load, the PIN is still stored. Without the PIN, the list is useless, so it isn't stored.
 * With `isOldQR`, only the list is loaded, because the QR code contains it instead of a PIN.
 */
export function* getQROrders(api: ReadOnlyApi) {
  const {ok, data} = yield* call(api.getQROrders);
  const orders = ok ? ((toRecords(data) ?? []) as QrOrder[]) : undefined;
  if ((yield* select(appManifestSelector))?.isOldQR) {
    if (orders) {
      yield* put(pickupCodeActions.getQROrdersSuccess({orders, pinCode: ''}));
    }
    return;
  }
  const pin = yield* call(api.getOrderPinCode);
  if (!pin.ok) {
    return;
  }
  const pinCode = toText(pin.data?.pinCode);
  yield* put(pickupCodeActions.getQROrdersSuccess({orders, pinCode}));
  const userId = yield* select(selectUserID);
  if (pinCode && userId) {
    yield* call(storedPickupCode.set, {pinCode, userId});
  }
}
