import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {UserRecord} from 'App/api/records/user';
import {setInstance} from 'App/navigation/navigationHandle';
import {cookies} from 'App/platform/cookies';
import {blockPageActions} from 'App/store/blockPages';
import {locationActions} from 'App/store/location';
import {orderDraftActions} from 'App/store/order/draft';
import {draftUpdateActions} from 'App/store/order/draftUpdate';
import {placingActions} from 'App/store/order/placing';
import {userActions} from 'App/store/user';
import {cartBindings} from 'App/workers/cart/cartBindings';
import {locationBindings} from 'App/workers/location/location';
import {
  flushPromises,
  mockClientError,
  mockServerError,
  mockSuccess,
  startTestStore,
} from 'App/workers/testStore';
import {delay} from 'es-toolkit/promise/delay';
import type {UnknownAction} from 'redux';
import {userBindings} from './userBindings';

const cookieCalls: string[] = [];
jest.mock('App/platform/cookies', () => ({
  cookies: {
    holdSession: true,
    get: async () => ({city_id: {name: 'city_id', value: '7'}}),
    set: async (_url: string, {name}: {name: string}) => cookieCalls.push(`set ${name}`),
    clear: async () => cookieCalls.push('clear'),
  },
}));
jest.mock('App/platform/secureStorage', () => ({
  secureStorage: {remove: async (name: string) => cookieCalls.push(`forget ${name}`)},
}));

const buyer: UserRecord = {id: 1, settlement_id: 7, settlement: {id: 7, name: 'Омск'}};
const refused = (status: number, data?: object) =>
  jest.fn(
    async (..._args: unknown[]): Promise<ApiResponse<never>> => ({
      ok: false,
      status,
      problem: 'CLIENT_ERROR',
      data: data as never,
    }),
  );

const start = (api: Partial<Api>, user?: UserRecord) => {
  cookieCalls.length = 0;
  const app = startTestStore(
    {getCurrentUser: mockSuccess({isWholesalePricePriority: true}), logout: mockSuccess(), ...api},
    ...userBindings,
    ...cartBindings,
  );
  if (user) {
    app.store.dispatch(userActions.userSuccess(user));
  }
  return app;
};

describe('loading the user', () => {
  afterEach(() => jest.useRealTimers());

  test('when the user has loaded, the app switches to their city', async () => {
    const {store, actions} = start({getUser: mockSuccess({items: [buyer]})});
    store.dispatch(userActions.userRequest({shouldUpdateCity: true, forceUpdate: true}));
    await flushPromises();
    expect(store.getState().user).toMatchObject({
      fetching: false,
      user: {id: 1, settlement_id: 7, isWholesalePricePriority: true},
    });
    expect(actions).toContainEqual(
      locationActions.setCityRequest({
        city: {id: 7},
        doNotRefreshUser: true,
        setResponseCity: true,
        withoutCleanOrder: false,
      }),
    );
  });

  test('the user keeps wholesale prices if the request for their price type fails', async () => {
    const known = {...buyer, isWholesalePricePriority: true};
    const api = {getUser: mockSuccess({items: [buyer]}), getCurrentUser: refused(500)};
    const {store} = start(api, known);
    store.dispatch(userActions.userRequest());
    await flushPromises();
    expect(store.getState().user.user?.isWholesalePricePriority).toBe(true);
  });

  const last_order_data = {settlement_id: 7, delivery_type_id: 10, pickup_point_id: 5};
  const ACCOUNT_CITY = 7;
  const OTHER_CITY = 1;
  /**
   * Starts the app in `cityId` and loads a user whose account and last order are in `ACCOUNT_CITY`.
   * The actions in `before` are dispatched before the request, those in `meanwhile` while it is
   * pending.
   */
  const loadUser = async ({
    cityId,
    before = [],
    meanwhile = [],
    setCity = mockSuccess({name: 'Город'}),
  }: {
    cityId: number;
    before?: UnknownAction[];
    meanwhile?: UnknownAction[];
    setCity?: jest.Mock;
  }) => {
    jest.useFakeTimers();
    const getUser = () => delay(20).then(mockSuccess({items: [{...buyer, last_order_data}]}));
    const api = {setCity, getUser, getCurrentUser: mockSuccess({})};
    const {store} = startTestStore(api, ...userBindings, ...locationBindings);
    for (const action of [
      userActions.disableResetOrder(),
      locationActions.setStartCity(cityId),
      ...before,
      userActions.userRequest({shouldUpdateCity: true, forceUpdate: true}),
      ...meanwhile,
    ]) {
      store.dispatch(action);
    }
    await jest.advanceTimersByTimeAsync(60);
    const {location, order} = store.getState();
    return {
      cityId: location.selectedCity.id,
      pickupPointId: order.draft.values.pickup_point_id,
      requestedCityIds: setCity.mock.calls.map(([id]) => id),
    };
  };

  test.each([
    {
      name: 'sets the pickup point of the last order',
      cityId: ACCOUNT_CITY,
      pickupPointId: last_order_data.pickup_point_id,
    },
    {
      name: 'switches to the city of their account and sets the pickup point of their last order',
      cityId: OTHER_CITY,
      pickupPointId: last_order_data.pickup_point_id,
    },
    {
      name: 'switches back to the city of their account and keeps the pickup point of their unfinished order',
      cityId: OTHER_CITY,
      before: [
        orderDraftActions.updateOrderData({deliveryTypeId: 10, pickup_point_id: 8}),
        userActions.sessionLost(buyer.id),
      ],
      pickupPointId: 8,
    },
  ])('loading the user $name', async ({pickupPointId, ...scenario}) => {
    expect(await loadUser(scenario)).toEqual({
      cityId: ACCOUNT_CITY,
      pickupPointId,
      requestedCityIds: [ACCOUNT_CITY],
    });
  });

  const moscow = {id: 9, name: 'Москва'};
  const selectMoscow = locationActions.setCityRequest({city: moscow});
  test.each([
    {
      name: 'keeps a city that the user has selected in the meantime',
      cityId: ACCOUNT_CITY,
      meanwhile: [selectMoscow],
      expectedId: moscow.id,
    },
    {
      name: 'keeps a newly selected city even if the server has not saved it yet',
      cityId: ACCOUNT_CITY,
      meanwhile: [selectMoscow],
      setCity: jest.fn(() => delay(40).then(mockSuccess({}))),
      expectedId: moscow.id,
    },
    {
      name: 'keeps the city of a guest who signs in during the checkout',
      cityId: OTHER_CITY,
      before: [orderDraftActions.createOrderData({type: 'guest-order', deliveryTypeId: 3})],
      expectedId: OTHER_CITY,
    },
  ])('loading the user $name', async ({expectedId, ...scenario}) => {
    expect(await loadUser(scenario)).toEqual({
      cityId: expectedId,
      pickupPointId: undefined,
      requestedCityIds: [expectedId],
    });
  });

  test('loading the user keeps the selected city if the server rejects the city of the account', async () => {
    expect(await loadUser({cityId: OTHER_CITY, setCity: mockClientError()})).toEqual({
      cityId: OTHER_CITY,
      pickupPointId: undefined,
      requestedCityIds: [ACCOUNT_CITY],
    });
  });

  const orderPlaced = placingActions.createOrderSuccess({id: 5});
  test.each([
    {
      name: 'keeps the recipient that a guest has entered in the checkout',
      actions: [],
      recipient: 'Пётр',
    },
    {
      name: 'clears the recipient of an order that the user has placed as a guest',
      actions: [orderPlaced],
      recipient: undefined,
    },
    {
      name: 'keeps the recipient of an order that the user has placed before their session was lost',
      actions: [orderPlaced, userActions.sessionLost(buyer.id)],
      recipient: 'Пётр',
    },
  ])('loading the user $name', async ({actions, recipient}) => {
    const {store} = start({getUser: mockSuccess({items: [buyer]})});
    store.dispatch(orderDraftActions.createOrderData({type: 'guest-order', contact_name: 'Пётр'}));
    for (const action of actions) {
      store.dispatch(action);
    }
    store.dispatch(userActions.userRequest({shouldUpdateAllUserData: true, forceUpdate: true}));
    await flushPromises();
    expect(store.getState().order.draft.values.contact_name).toBe(recipient);
  });

  test.each([
    {from: 'the cart', checkouts: 0},
    {from: 'the next checkout', checkouts: 2},
  ])('the recipient of a guest order is cleared if the guest then signs up from $from', row => {
    const {store} = start({});
    store.dispatch(orderDraftActions.createOrderData({type: 'guest-order', contact_name: 'Пётр'}));
    store.dispatch(placingActions.createOrderSuccess({id: 5}));
    for (let checkout = 0; checkout < row.checkouts; checkout++) {
      store.dispatch(orderDraftActions.createOrderData({type: 'guest-order'}));
    }
    store.dispatch(userActions.signUpSuccess(buyer));
    expect(store.getState().order.draft.values.contact_name).toBeUndefined();
  });

  test.each([
    {
      name: 'if the first load of a user succeeds only after an outage, the app switches to their city and reloads the cart',
      storedUser: undefined,
      cityId: 7,
      isCartReloaded: true,
    },
    {
      name: 'if a reload of the user succeeds only after an outage, the selected city and the cart stay',
      storedUser: buyer,
      cityId: 1,
      isCartReloaded: false,
    },
  ])('$name', async row => {
    jest.useFakeTimers();
    const getUser = mockServerError();
    const {store, types, actions} = startTestStore(
      {getCurrentUser: mockSuccess({}), getUser, setCity: mockSuccess()},
      ...userBindings,
      ...locationBindings,
    );
    if (row.storedUser) {
      store.dispatch(userActions.userSuccess(row.storedUser));
    }
    store.dispatch(locationActions.setCitySuccess({id: 1, name: 'Минск'}));
    store.dispatch(userActions.userRequest({shouldUpdateCity: true, forceUpdate: true}));
    await jest.advanceTimersByTimeAsync(5000);
    expect(store.getState().user.fetching).toBe(false);
    getUser.mockImplementation(mockSuccess({items: [buyer]}) as typeof getUser);
    actions.length = 0;
    await jest.advanceTimersByTimeAsync(60_000);
    expect(store.getState().user.user?.id).toBe(1);
    expect(store.getState().location.selectedCity.id).toBe(row.cityId);
    expect(types().includes('CART_REQUEST')).toBe(row.isCartReloaded);
  });

  test.each([
    {why: 'an empty list of users', api: mockSuccess<{items: UserRecord[]}>({items: []})},
    {why: 'status 401', api: refused(401)},
  ])(
    'if the user request returns $why, a user is signed out, but nothing changes for a guest',
    async ({api}) => {
      const guest = start({getUser: api});
      guest.store.dispatch(userActions.userRequest({shouldUpdateCity: true, forceUpdate: true}));
      await flushPromises();
      expect(guest.types()).not.toContain('LOGOUT');
      expect(guest.store.getState().user).toMatchObject({user: null, fetching: false});

      const {store, types} = start({getUser: api}, buyer);
      store.dispatch(userActions.userRequest({shouldUpdateCity: true, forceUpdate: true}));
      await flushPromises();
      expect(types()).toContain('LOGOUT_FAILURE');
      expect(store.getState().user.user).toBeNull();
    },
  );

  test.each([
    {why: 'a failure', api: mockClientError()},
    {why: 'an empty response', api: mockSuccess<never>()},
    {why: 'a response without a list', api: mockSuccess({items: null as never})},
  ])(
    'if the user request ends in $why, the user stays signed in, and their city loads',
    async ({api}) => {
      const {store, actions} = start({getUser: api}, buyer);
      store.dispatch(userActions.setCityId(7));
      store.dispatch(locationActions.setStartCity(7));
      store.dispatch(userActions.userRequest({shouldUpdateCity: true, forceUpdate: true}));
      await flushPromises();
      expect(store.getState().user.user?.id).toBe(1);
      expect(actions).toContainEqual(
        locationActions.setCityRequest({
          city: {id: 7},
          doNotRefreshUser: true,
          setResponseCity: true,
        }),
      );
    },
  );

  const withNotice = {resets: 1, message: 'Вы вошли в другой аккаунт'};
  test.each([
    {when: 'in another tab', isStart: undefined, failures: 0, ...withNotice},
    {when: 'before the app started', isStart: true, failures: 0, resets: 0, message: undefined},
    {
      when: 'before the app started, even if the response is late',
      isStart: true,
      failures: 1,
      ...withNotice,
    },
  ])("the old user's data is removed if a new user has signed in $when", async row => {
    jest.useFakeTimers();
    const resetToMain = jest.fn();
    setInstance({
      resetToMain,
      getCurrentRoute: () => undefined,
      getRootState: () => undefined,
    } as never);
    const next: UserRecord = {id: 2, settlement_id: 9, name: 'Олег'};
    const getUser = mockSuccess({items: [next]});
    for (let attempt = 0; attempt < row.failures; attempt++) {
      getUser.mockImplementationOnce(mockServerError());
    }
    const {store, types} = start({getUser}, buyer);
    store.dispatch(draftUpdateActions.updateOrderData({contact_name: 'Анна'}));
    store.dispatch(userActions.getBonusBalanceSuccess(500));
    store.dispatch(userActions.userRequest({forceUpdate: true, isStart: row.isStart}));
    await jest.advanceTimersByTimeAsync(3000);
    const {user, order, stuff} = store.getState();
    expect(user).toMatchObject({user: next, bonus: null, fetching: false});
    expect(order.draft.values).not.toHaveProperty('contact_name');
    expect(stuff.snackbarData?.message).toBe(row.message);
    expect(resetToMain).toHaveBeenCalledTimes(row.resets);
    // The session belongs to the new user, so it must not end.
    expect(cookieCalls).not.toContain('clear');
    expect(types()).not.toContain('CLEAR_CART_REQUEST');
    setInstance();
  });

  test('if the user signs out while their data loads, the response is ignored', async () => {
    const {store} = start({getUser: mockSuccess({items: [buyer]})}, buyer);
    store.dispatch(userActions.userRequest({forceUpdate: true}));
    store.dispatch(userActions.logout());
    await flushPromises();
    await flushPromises();
    expect(store.getState().user).toMatchObject({user: null, fetching: false});
  });
});

describe('the login', () => {
  const getForm = (key: string) => [
    {component: 'Button', props: {id: 'login', handlerProps: {'CSRF-token': key}}},
  ];
  const signIn = (api: Partial<Api>, entity = 'a@b.example') => {
    const app = start(api);
    app.store.dispatch(blockPageActions.blockPageSuccess({name: 'Login'}, getForm('stale')));
    const reply = {onSuccess: jest.fn(), onFailure: jest.fn()};
    app.store.dispatch(userActions.loginRequest({entity, password: 'secret', ...reply}));
    return {...app, ...reply};
  };

  test.each([
    {
      rule: 'replaces the leading 8 of a phone number with 7',
      typed: '89991234567',
      sent: '79991234567',
    },
    {
      rule: 'removes a space before a phone number, but then keeps its leading 8',
      typed: ' 89991234567',
      sent: '89991234567',
    },
    {
      rule: 'does not change a phone number with a plus sign',
      typed: '+79991234567',
      sent: '+79991234567',
    },
    {
      rule: 'does not change a phone number that contains spaces',
      typed: '8 999 123',
      sent: '8 999 123',
    },
    {
      rule: 'removes a space after an email address',
      typed: '8@mail.example ',
      sent: '8@mail.example',
    },
  ])('before the login is sent, the app $rule', async ({typed, sent}) => {
    const validateLogin = refused(403);
    signIn({validateLogin}, typed);
    await flushPromises();
    expect(validateLogin).toHaveBeenCalledWith(sent, 'secret', 'stale', undefined);
  });

  test('if the login form has expired, the login is repeated only once, with a new form', async () => {
    const validateLogin = refused(400, [{field: 'csrf', message: 'old'}]);
    const {onFailure} = signIn({
      validateLogin,
      getLoginData: mockSuccess({items: getForm('fresh')}),
    });
    await flushPromises();
    expect(validateLogin.mock.calls.map(([, , key]) => key)).toEqual(['stale', 'fresh']);
    expect(onFailure.mock.calls).toEqual([[{csrf: 'old'}, undefined]]);
  });

  test.each([
    {
      name: 'asks for a captcha if all other fields are correct',
      fields: ['g_recaptcha_response'],
      errors: {},
      captcha: 'google',
    },
    {
      name: 'shows other errors before it asks for a captcha',
      fields: ['yandexCaptchaResponse', 'entity'],
      errors: {entity: 'wrong'},
      captcha: undefined,
    },
  ])('the login $name', async ({fields, errors, captcha}) => {
    const {onFailure} = signIn({
      validateLogin: refused(
        422,
        fields.map(field => ({field, message: 'wrong'})),
      ),
    });
    await flushPromises();
    expect(onFailure).toHaveBeenCalledWith(errors, captcha);
  });

  test.each([{status: 429}, {status: 403}, {status: 500}])(
    'the login form gets an error message after status $status, even if the response contains none',
    async ({status}) => {
      const {onFailure} = signIn({validateLogin: refused(status)});
      await flushPromises();
      expect(onFailure).toHaveBeenCalledWith({error: expect.any(String)}, undefined);
    },
  );

  test("a login counts as successful only after the user's data has loaded", async () => {
    const {store, onSuccess} = signIn({
      validateLogin: mockSuccess({id: 1}),
      getUser: mockSuccess({items: [buyer]}),
    });
    onSuccess.mockImplementation(() => expect(store.getState().user.user?.id).toBe(1));
    await flushPromises();
    expect(onSuccess).toHaveBeenCalledTimes(1);
  });

  test("the login shows a message if the user's data fails to load", async () => {
    const {store, onFailure} = signIn({
      validateLogin: mockSuccess({id: 1}),
      getUser: mockClientError(),
    });
    await flushPromises();
    expect(store.getState().stuff.snackbarData?.message).toBe('Не удалось авторизоваться.');
    expect(onFailure).toHaveBeenCalledTimes(1);
  });

  test('a guest keeps their cart if the sign-in with a social network fails', async () => {
    const onFailure = jest.fn();
    const {store, types} = start({loginWithSocialNW: mockClientError()});
    store.dispatch(userActions.socialNWLoginRequest({sourceId: 2, user: null, onFailure}));
    await flushPromises();
    expect(onFailure).toHaveBeenCalled();
    expect(types()).not.toContain('CLEAR_CART_REQUEST');
  });
});

describe('the sign-out', () => {
  test('a sign-out ends the session on the server before the cookies are deleted', async () => {
    const endSession = jest.fn(async (): Promise<ApiResponse> => {
      cookieCalls.push('request');
      return {ok: true, status: 200};
    });
    const {store, types} = start({logout: endSession}, buyer);
    store.dispatch(userActions.setIvuUid('visitor'));
    store.dispatch(userActions.logout());
    await flushPromises();
    expect(cookieCalls.slice(0, 4)).toEqual(['request', 'clear', 'set ivu', 'set city_id']);
    // Otherwise, iOS would restore the session from the secure storage.
    expect(cookieCalls).toContain('forget tavi_cookie');
    expect(types().at(-1)).toBe('LOGOUT_SUCCESS');
    expect(store.getState().user).toMatchObject({user: null, cityId: 7, ivuUid: 'visitor'});
  });

  test.each([
    {outcome: 'native apps sign the user out anyway', holdSession: true, user: null, toasts: 0},
    {outcome: 'browsers keep the user signed in', holdSession: false, user: buyer, toasts: 1},
  ])(
    'if the sign-out request fails, the cart is not emptied, and $outcome',
    async ({holdSession, user, toasts}) => {
      jest.replaceProperty(cookies, 'holdSession', holdSession);
      const getCartInfo = jest.fn(mockSuccess({itemsCount: 0}));
      const api = {logout: mockClientError(), getUser: mockSuccess({items: [buyer]}), getCartInfo};
      const {store, types} = start(api, buyer);
      store.dispatch(userActions.logout());
      await flushPromises();
      await flushPromises();
      expect(types()).not.toContain('CLEAR_CART_REQUEST');
      expect(getCartInfo).toHaveBeenCalledTimes(user ? 0 : 1);
      expect(store.getState().user.user?.id).toBe(user?.id);
      expect(store.getState().user.fetchingLogout).toBe(false);
      expect(store.getState().stuff.toastMessages).toHaveLength(toasts);
      jest.restoreAllMocks();
    },
  );

  test.each([
    {how: 'by the user', ended: undefined},
    {how: 'after a lost session', ended: 'lost' as const},
  ])(
    'a sign-out $how does not empty the cart in a browser, because the session may continue',
    async ({ended}) => {
      jest.replaceProperty(cookies, 'holdSession', false);
      const api = {clearCart: mockSuccess(), getCartInfo: mockSuccess({itemsCount: 0})};
      const {store} = start(api as never, buyer);
      store.dispatch(userActions.logout(ended));
      await flushPromises();
      await flushPromises();
      expect(store.getState().user.user).toBeNull();
      expect(api.clearCart).not.toHaveBeenCalled();
      expect(api.getCartInfo).toHaveBeenCalled();
      jest.restoreAllMocks();
    },
  );

  test.each([
    {
      name: 'on all devices also works if the session has already ended',
      status: 401,
      user: null,
      toasts: 0,
    },
    {
      name: 'on all devices keeps the user signed in if the request fails',
      status: 500,
      user: {id: 1},
      toasts: 1,
    },
  ])('a sign-out $name', async ({status, user, toasts}) => {
    const {store} = start({logoutAllSessions: refused(status)}, buyer);
    store.dispatch(userActions.logoutAllSessions());
    await flushPromises();
    await flushPromises();
    if (user) {
      expect(store.getState().user.user).toMatchObject(user);
    } else {
      expect(store.getState().user.user).toBeNull();
    }
    expect(store.getState().stuff.toastMessages).toHaveLength(toasts);
  });
});
