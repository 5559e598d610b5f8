import type {Api} from 'App/api/Api';
import {isClientError} from 'App/helpers/server/errors';
import {notificationsActions, selectIsSubscribed} from 'App/store/notifications';
import type {RootState} from 'App/store/rootReducer';
import {call, put} from 'typed-redux-saga';
import {restartOnChange, rollBack, whenSettled} from './mutations';

export function* getSubscriptions(api: Api) {
  const response = yield* restartOnChange(
    () => call(api.getMindboxCategories),
    whenSettled(notificationsActions.subscriptionsChangeRequest),
  );
  yield* put(
    response.ok
      ? notificationsActions.subscriptionsSuccess(response.data ?? {})
      : notificationsActions.subscriptionsFailure(),
  );
}

export function* changeSubscription(
  api: Api,
  choice: ReturnType<typeof notificationsActions.subscriptionsChangeRequest>,
) {
  const {subscription} = choice;
  const {mindbox_id, is_active = false, transport} = subscription;
  const response = yield* call(api.changeMindboxSubscription, {
    mindbox_id,
    is_active,
    transport: transport?.id,
  });
  if (response.ok) {
    const {is_active: isActive = is_active} = response.data ?? {};
    yield* put(notificationsActions.subscriptionSuccess({...subscription, is_active: isActive}));
    return;
  }
  const selectShown = (state: RootState) => selectIsSubscribed(state, subscription);
  const text = 'Не удалось изменить подписку. Попробуйте ещё раз';
  yield* rollBack(choice, selectShown, response, text);
  if (!isClientError(response)) {
    // Mark the list as stale, because the server may have made the change although the response was
    // lost.
    yield* put(notificationsActions.markSubscriptionsStale());
  }
}
