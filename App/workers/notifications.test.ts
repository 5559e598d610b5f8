import {notificationsActions, selectIsSubscribed} from 'App/store/notifications';
import {STALE} from 'App/store/pagedList';
import {userActions} from 'App/store/user';
import {notificationBindings} from './notificationBindings';
import {
  flushPromises,
  mockClientError,
  mockServerError,
  mockSuccess,
  startTestStore,
} from './testStore';

const push = {mindbox_id: 'news', is_active: false, transport: {id: 'push', name: 'Push'}};
const mail = {mindbox_id: 'news', is_active: false, transport: {id: 'mail', name: 'Почта'}};

const start = async (api: Parameters<typeof startTestStore>[0]) => {
  const {store} = startTestStore(
    {getMindboxCategories: mockSuccess({categories: [push, mail]}), ...api},
    ...notificationBindings,
  );
  store.dispatch(notificationsActions.subscriptionsRequest('7'));
  await flushPromises();
  const getSwitches = () =>
    store.getState().notifications.data?.map(entry => selectIsSubscribed(store.getState(), entry));
  return {store, getSwitches};
};

describe('subscriptions', () => {
  test('the switch of a subscription changes immediately, and the switches for other channels stay the same', async () => {
    // The response may name the channel differently from the list.
    const change = mockSuccess({...mail, is_active: true, transport: {id: 'mail', name: 'E-mail'}});
    const {store, getSwitches} = await start({changeMindboxSubscription: change});
    store.dispatch(notificationsActions.subscriptionsChangeRequest({...mail, is_active: true}));
    expect(getSwitches()).toEqual([false, true]);
    await flushPromises();
    expect(getSwitches()).toEqual([false, true]);
    expect(change).toHaveBeenCalledWith({mindbox_id: 'news', is_active: true, transport: 'mail'});
  });

  test.each([
    {
      name: 'if the server rejects subscription changes, they are undone',
      change: mockClientError(),
      loadedKey: '7',
    },
    {
      name: 'if the responses to subscription changes are lost, the changes are undone, and the list becomes stale',
      change: mockServerError(),
      loadedKey: STALE,
    },
  ])('$name', async ({change, loadedKey}) => {
    const {store, getSwitches} = await start({changeMindboxSubscription: change});
    store.dispatch(notificationsActions.subscriptionsChangeRequest({...push, is_active: true}));
    store.dispatch(notificationsActions.subscriptionsChangeRequest({...mail, is_active: true}));
    await flushPromises();
    expect(getSwitches()).toEqual([false, false]);
    expect(store.getState().notifications.loadedKey).toBe(loadedKey);
  });

  test('a list of subscriptions that was requested before a change does not undo the change', async () => {
    const getMindboxCategories = mockSuccess({categories: [push, mail]});
    const {store, getSwitches} = await start({
      getMindboxCategories,
      changeMindboxSubscription: mockSuccess(),
    });
    const older = getMindboxCategories();
    getMindboxCategories.mockImplementationOnce(() =>
      flushPromises()
        .then(flushPromises)
        .then(() => older),
    );
    const changed = [{...push, is_active: true}, mail];
    getMindboxCategories.mockResolvedValue({ok: true, status: 200, data: {categories: changed}});
    store.dispatch(notificationsActions.subscriptionsRequest('7'));
    store.dispatch(notificationsActions.subscriptionsChangeRequest({...push, is_active: true}));
    for (let step = 0; step < 4; step++) {
      expect(getSwitches()).toEqual([true, false]);
      await flushPromises();
    }
    expect(getSwitches()).toEqual([true, false]);
  });

  test('after a lost session, the loaded list of subscriptions is cleared', async () => {
    const {store, getSwitches} = await start({});
    store.dispatch(userActions.sessionLost());
    expect(getSwitches()).toBeUndefined();
  });
});
