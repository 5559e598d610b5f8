import {giftActions, selectIsGiftChanging, selectTemplateGift} from 'App/store/gift';
import {userActions} from 'App/store/user';
import {giftBindings} from './giftBindings';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from './testStore';

const stat = {presents: 2, stock_gifts: 2, gifts_in_cart: 0};

const start = (api: Parameters<typeof startTestStore>[0] = {}, {isGuest = false} = {}) => {
  const server = {
    getUserPromotion: mockSuccess([{set_id: 7}]),
    getPromotion: mockSuccess([{id: 8}, {id: 9}]),
    getStatGifts: mockSuccess(stat),
    getGiftsId: mockSuccess({items: [{sid: 70, reserved_qty: 0, stock_qty: 2}]}),
    getItemsByField: mockSuccess({items: [{id: 1, sid: 70}]}),
    getReserveGifts: mockSuccess([{id: 1, sid: 70, set_id: 9}]),
    changeReserveGifts: mockSuccess({id: 1}),
    removeAllReserveGifts: mockSuccess({}),
    ...api,
  };
  const {store, types} = startTestStore(server, ...giftBindings);
  if (!isGuest) {
    store.dispatch(userActions.userSuccess({id: 3}));
  }
  const run = async (...actions: Parameters<typeof store.dispatch>[0][]) => {
    for (const action of actions) {
      store.dispatch(action);
    }
    await flushPromises();
    const state = store.getState();
    const {gift, cart, stuff} = state;
    return {
      gift,
      template: selectTemplateGift(state)[0]?.presents,
      isChanging: selectIsGiftChanging(state, 70),
      isCartReloading: cart.fetchingCart,
      messages: stuff.toastMessages.map(({text}) => text),
    };
  };
  return {server, run, types};
};

const {getUserPromotionRequest, changeReserveGiftsRequest} = giftActions;
const choose = (qty: number) => changeReserveGiftsRequest({set_id: 7, item_sid: 70, qty});

test('the gifts of a promotion are requested with the cart, but not again once they have loaded', async () => {
  const getGiftsId = mockSuccess({items: [{sid: 70}]});
  getGiftsId.mockResolvedValueOnce({ok: false, problem: 'NETWORK_ERROR'} as never);
  const {run, server} = start({getGiftsId});
  const failed = await run(getUserPromotionRequest());
  expect(failed.gift).toMatchObject({userPromotion: {id: 7}, statGifts: {7: stat}});
  expect(failed.gift.userGifts[7]?.failure).toBeDefined();
  expect(failed.template).toBe(2);

  const {gift} = await run(getUserPromotionRequest());
  expect(gift.userGifts[7]?.items).toMatchObject([{id: 1, sid: 70, cartItem: {qty: 0}}]);
  await run(getUserPromotionRequest());
  expect(server.getGiftsId).toHaveBeenCalledTimes(2);
});

test('if the gifts fail to load on the gift page and then again with the cart, the gift page still shows the error', async () => {
  const {run} = start({getGiftsId: mockClientError()});
  await run(giftActions.getGiftsIdsRequest(7, 'page'));
  const {gift} = await run(getUserPromotionRequest());
  expect(gift.userGifts[7]?.failure).toMatchObject({key: 'page'});
});

test('at startup, the gift promotion loads only after the user has loaded', async () => {
  const {run} = start({}, {isGuest: true});
  const asked = await run(userActions.userRequest(), getUserPromotionRequest());
  expect(asked.gift.promotionLoadCount).toBe(0);
  const {gift} = await run(userActions.userSuccess({id: 3}));
  expect(gift.userPromotion).toEqual({id: 7});
});

test('if the cart no longer earns a gift, the offer disappears, but reserved gifts stay', async () => {
  const getUserPromotion = mockSuccess([{set_id: 7}]);
  const {run} = start({getUserPromotion});
  await run(getUserPromotionRequest());
  getUserPromotion.mockResolvedValue({ok: true, status: 200, data: []});
  const {gift, template} = await run(getUserPromotionRequest());
  expect(template).toBeUndefined();
  expect(gift).toMatchObject({userPromotion: {id: 9}, reserveGifts: [{sid: 70}]});
});

test('if the user selects more gifts than available, only the available ones are reserved, with a message', async () => {
  const {run, server} = start();
  await run(getUserPromotionRequest());
  const {isChanging, isCartReloading, messages, gift, template} = await run(choose(5));
  expect(server.changeReserveGifts).toHaveBeenCalledWith({
    user_id: 3,
    set_id: 7,
    item_sid: 70,
    qty: 2,
  });
  expect(gift.userGifts[7]?.items?.[0]?.reserved_qty).toBe(2);
  expect(isChanging).toBe(false);
  expect(template).toBeUndefined();
  expect(isCartReloading).toBe(true);
  expect(messages).toEqual(['Добавлено 2 шт. Таких подарков больше не осталось. Выберите другой.']);

  const more = await run(choose(3));
  expect(more.messages.at(-1)).toBe('Таких подарков больше не осталось. Выберите другой.');
});

test("two quick changes of a gift's quantity are sent in order, and the last one applies", async () => {
  const changeReserveGifts = mockSuccess({});
  const {run} = start({changeReserveGifts});
  await run(getUserPromotionRequest());
  const {gift} = await run(choose(2), choose(1));
  expect(changeReserveGifts.mock.calls).toMatchObject([[{qty: 2}], [{qty: 1}]]);
  expect(gift.reserveGifts).toMatchObject([{sid: 70, reserved_qty: 1}]);
});

test('if the user removes all gifts, pending changes don’t reserve them again', async () => {
  const {run} = start();
  await run(getUserPromotionRequest());
  const {gift} = await run(choose(2), choose(1), giftActions.removeAllReserveGiftsRequest(7));
  expect(gift.reserveGifts).toEqual([]);
});

test('a gift that the user selects while the list of gifts is loading stays selected', async () => {
  const toData = (reserved_qty: number) => ({items: [{sid: 70, reserved_qty, stock_qty: 2}]});
  const getGiftsId = mockSuccess(toData(0));
  const {run} = start({getGiftsId});
  await run(getUserPromotionRequest());
  let respond = (_response: object) => {};
  getGiftsId.mockReturnValueOnce(new Promise(resolve => (respond = resolve)) as never);
  await run(giftActions.getGiftsIdsRequest(7, 'page'));
  getGiftsId.mockResolvedValue({ok: true, status: 200, data: toData(1)});
  await run(choose(1));
  respond({ok: true, status: 200, data: toData(0)});
  const {gift} = await run();
  expect(gift.userGifts[7]).toMatchObject({loadedKey: 'page', items: [{reserved_qty: 1}]});
});

test('if the server rejects a change of gifts, the gifts and the cart stay the same, and a message appears', async () => {
  const {run} = start({
    changeReserveGifts: mockClientError(),
    removeAllReserveGifts: mockClientError(),
  });
  await run(getUserPromotionRequest());
  const {gift, isChanging, isCartReloading, messages} = await run(
    choose(1),
    giftActions.removeAllReserveGiftsRequest(7),
  );
  expect(gift).toMatchObject({reserveGifts: []});
  expect(isChanging).toBe(false);
  expect(isCartReloading).toBe(null);
  expect(messages).toHaveLength(2);
});

test.each([
  {why: 'for a guest', api: {}, isGuest: true, calls: 0},
  {
    why: 'after a failed request',
    api: {getUserPromotion: mockClientError()},
    isGuest: false,
    calls: 1,
  },
  {
    why: 'after a response without a list',
    api: {getUserPromotion: mockSuccess(null as never), getPromotion: mockSuccess({} as never)},
    isGuest: false,
    calls: 1,
  },
  {
    why: 'if the request for all promotions fails',
    api: {getUserPromotion: mockSuccess([]), getPromotion: mockClientError()},
    isGuest: false,
    calls: 1,
  },
])('the cart offers no gifts $why', async ({api, isGuest, calls}) => {
  const {run, server} = start(api, {isGuest});
  const {gift, template} = await run(getUserPromotionRequest());
  expect(server.getUserPromotion).toHaveBeenCalledTimes(calls);
  expect(gift.userPromotion).toEqual({});
  expect(template).toBeUndefined();
});
