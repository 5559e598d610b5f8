import type {ActionsOf} from './actions';
import {type GiftState, giftActions, INITIAL_STATE, reducer} from './gift';

const reduce = (state: Partial<GiftState>, ...actions: ActionsOf<typeof giftActions>[]) =>
  actions.reduce(reducer, {...INITIAL_STATE, ...state});

const items = [
  {id: 1, sid: 7},
  {id: 2, sid: 8},
];
const quantities = ({userGifts}: GiftState) => userGifts.map(({cartItem}) => cartItem?.qty);

test("a promotion is known by its set's id, and the answer itself stays as it came", () => {
  const answer = Object.freeze({set_id: 49, name: 'Подарок за заказ'});
  const state = reduce({}, giftActions.getUserPromotionSuccess(answer));
  expect(state.userPromotion).toEqual({id: 49, name: 'Подарок за заказ'});
  expect(state.isReserved).toBe(false);

  const reserved = reduce(
    {},
    giftActions.getUserAllPromotionsSuccess([{id: 5}, answer]),
    giftActions.getReserveGiftsSuccess([{id: 1, set_id: 49}]),
  );
  expect(reserved.userPromotion.id).toBe(49);
});

test('gifts are reserved, changed and released one by one', () => {
  const {setReserveGiftsSuccess, removeReserveGiftsSuccess, getGiftsIdsSuccess} = giftActions;
  const offered = reduce({}, getGiftsIdsSuccess(items, [{sid: 8, reserved_qty: 3}]));
  expect(quantities(offered)).toEqual([0, 3]);

  const reserved = reduce(
    offered,
    setReserveGiftsSuccess({id: 1, sid: 7, reserved_qty: 1}),
    setReserveGiftsSuccess({id: 1, sid: 7, reserved_qty: 2}),
  );
  expect(quantities(reserved)).toEqual([2, 3]);
  expect(reserved.reserveGifts).toEqual([{id: 1, sid: 7, reserved_qty: 2}]);
  expect(reserved.isReserved).toBe(true);

  const released = reduce(reserved, removeReserveGiftsSuccess({id: 1, sid: 7, reserved_qty: 0}));
  expect(quantities(released)).toEqual([0, 3]);
  expect(released).toMatchObject({reserveGifts: [], isReserved: false});
});

test('released all at once, the gifts can be chosen again', () => {
  const state = reduce(
    {statGifts: {presents: 3, stock_gifts: 1, gifts_in_cart: 2}},
    giftActions.getGiftsIdsSuccess(items, [{sid: 8, reserved_qty: 2}]),
    giftActions.removeAllReserveGiftsSuccess(),
  );
  expect(state.statGifts).toEqual({presents: 3, stock_gifts: 3, gifts_in_cart: 0});
  expect(quantities(state)).toEqual([0, 0]);
});
