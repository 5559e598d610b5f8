import {giftActions} from 'App/store/gift';
import {userActions} from 'App/store/user';
import {giftBindings} from './giftBindings';
import {answer, refuse, settle, startTestStore} from './testStore';

const stat = {presents: 2, stock_gifts: 1, gifts_in_cart: 1};

const start = (api: Parameters<typeof startTestStore>[0], isGuest = false) => {
  const server = {
    getUserPromotion: answer([{set_id: 7}]),
    getPromotion: answer([{id: 8}, {id: 9}]),
    getStatGifts: answer(stat),
    getGiftsId: answer({items: [{sid: 70, reserved_qty: 1}]}),
    getItemsByField: answer({items: [{id: 1, sid: 70}]}),
    getReserveGifts: answer([
      {id: 1, sid: 70, set_id: 9},
      {id: 2, sid: 71, set_id: 8},
    ]),
    changeReserveGifts: answer({id: 1, sid: 70, reserved_qty: 0}),
    ...api,
  };
  const {store, types} = startTestStore(server, ...giftBindings);
  if (!isGuest) {
    store.dispatch(userActions.userSuccess({id: 3}));
  }
  const run = async (action: Parameters<typeof store.dispatch>[0]) => {
    store.dispatch(action);
    await settle();
    const {gift, cart} = store.getState();
    return {gift, template: cart.templateGift[0]?.presents};
  };
  return {server, run, types};
};

test('a promotion with a present offers its gifts in the cart; they are loaded once', async () => {
  const {run, server} = start({});
  const {gift, template} = await run(giftActions.getUserPromotionRequest(true));
  expect(gift).toMatchObject({fetching: false, userPromotion: {id: 7}, statGifts: stat});
  expect(gift.userGifts).toMatchObject([{id: 1, sid: 70, cartItem: {qty: 1}}]);
  expect(template).toBe(2);
  await run(giftActions.getUserPromotionRequest(true));
  expect(server.getGiftsId).toHaveBeenCalledTimes(1);
  expect(server.getStatGifts).toHaveBeenCalledTimes(2);
});

test('without a present the gifts of the first reservation are shown', async () => {
  const {run, server} = start({getUserPromotion: answer([])});
  const {gift} = await run(giftActions.getUserPromotionRequest());
  expect(gift).toMatchObject({fetching: false, isReserved: true, userPromotion: {id: 9}});
  expect(server.getGiftsId).toHaveBeenCalledWith(9, 3);
});

test('a gift is released with a quantity of 0, and the progress counted anew', async () => {
  const {run, server, types} = start({});
  const reserve = {user_id: 3, set_id: 7, qty: 0, item_sid: 70};
  await run(giftActions.getUserPromotionRequest(true));
  const {template} = await run(giftActions.changeReserveGiftsRequest(reserve));
  expect(types()).toContain(giftActions.removeReserveGiftsSuccess.type);
  expect(template).toBe(2);
  expect(server.getStatGifts).toHaveBeenCalledTimes(2);
  const reserved = await run(giftActions.changeReserveGiftsRequest({...reserve, qty: 1}));
  expect(reserved.template).toBeUndefined();
});

test.each([
  {why: 'a guest', api: {}, isGuest: true, calls: 0},
  {why: 'a failure', api: {getUserPromotion: refuse()}, isGuest: false, calls: 1},
  {
    why: 'an answer without a list',
    api: {getUserPromotion: answer(null as never), getPromotion: answer({} as never)},
    isGuest: false,
    calls: 1,
  },
  {
    why: 'a failure of the second question',
    api: {getUserPromotion: answer([]), getPromotion: refuse()},
    isGuest: false,
    calls: 1,
  },
])('$why leaves no promotion and no loader', async ({api, isGuest, calls}) => {
  const {run, server} = start(api, isGuest);
  const {gift, template} = await run(giftActions.getUserPromotionRequest(true));
  expect(server.getUserPromotion).toHaveBeenCalledTimes(calls);
  expect(gift).toMatchObject({fetching: false, userPromotion: {}});
  expect(template).toBeUndefined();
});
