import type {ActionsOf} from './actions';
import {giftActions, INITIAL_STATE, reducer} from './gift';

const {getGiftsIdsRequest, getGiftsIdsSuccess, getStatGiftsSuccess, setReserveGiftsSuccess} =
  giftActions;

const reduce = (...actions: ActionsOf<typeof giftActions>[]) =>
  actions.reduce(reducer, INITIAL_STATE);

test("a gift promotion has the id of its gift set, and the server's response object stays unchanged", () => {
  const answer = Object.freeze({set_id: 49, name: 'Подарок за заказ'});
  const state = reduce(giftActions.getUserPromotionSuccess(answer));
  expect(state.userPromotion).toEqual({id: 49, name: 'Подарок за заказ'});

  const reserved = reduce(
    giftActions.getUserAllPromotionsSuccess([{id: 5}, answer]),
    giftActions.getReserveGiftsSuccess([{id: 1, set_id: 49}]),
  );
  expect(reserved.userPromotion.id).toBe(49);
});

describe('two promotions with the same gift', () => {
  const items = [
    {id: 1, sid: 7},
    {id: 2, sid: 8},
  ];
  const offered = [49, 50].flatMap(promoId => [
    getGiftsIdsRequest(promoId, 'all'),
    getGiftsIdsSuccess(promoId, {items: [{sid: 8, reserved_qty: 1}]}, items),
    getStatGiftsSuccess(promoId, {presents: 4, gifts_in_cart: 1, stock_gifts: 3}),
  ]);
  const read = ({userGifts, statGifts}: typeof INITIAL_STATE, promoId: number) => ({
    quantities: userGifts[promoId]?.items?.map(({cartItem}) => cartItem?.qty),
    inCart: statGifts[promoId]?.gifts_in_cart,
    left: statGifts[promoId]?.stock_gifts,
  });
  const untouched = {quantities: [0, 1], inCart: 1, left: 3};

  test('reserving or releasing a gift in one promotion changes nothing in another one with the same gift', () => {
    const change = (reserved_qty: number) =>
      setReserveGiftsSuccess({sid: 7, set_id: 49, reserved_qty});
    const reserved = reduce(...offered, change(1), change(2));
    expect(read(reserved, 49)).toEqual({quantities: [2, 1], inCart: 3, left: 1});
    expect(read(reserved, 50)).toEqual(untouched);
    expect(reserved.reserveGifts).toEqual([{sid: 7, set_id: 49, reserved_qty: 2}]);

    const released = [change(0)].reduce(reducer, reserved);
    expect(read(released, 49)).toEqual(untouched);
    expect(released.reserveGifts).toEqual([]);
  });

  test('after all reserved gifts of a promotion are released, they can be selected again', () => {
    const state = reduce(...offered, giftActions.removeAllReserveGiftsSuccess(49));
    expect(read(state, 49)).toEqual({quantities: [0, 0], inCart: 0, left: 4});
    expect(read(state, 50)).toEqual(untouched);
  });
});
