import type {Api} from 'App/api/Api';
import {notificationsActions} from 'App/store/notifications';
import {call, put} from 'typed-redux-saga';

export function* getSubscriptions(api: Api) {
  const response = yield* call(api.getMindboxCategories);
  yield* put(
    response.ok
      ? notificationsActions.subscriptionsSuccess(response.data ?? {})
      : notificationsActions.subscriptionsFailure(),
  );
}

export function* changeSubscription(
  api: Api,
  {subscription}: ReturnType<typeof notificationsActions.subscriptionsChangeRequest>,
) {
  const {mindbox_id, is_active, transport} = subscription;
  const response = yield* call(api.changeMindboxSubscription, {
    mindbox_id,
    is_active: is_active ?? false,
    transport: transport?.id,
  });
  yield* put(
    response.ok
      ? notificationsActions.subscriptionSuccess(response.data ?? {})
      : notificationsActions.subscriptionsFailure(subscription),
  );
}
