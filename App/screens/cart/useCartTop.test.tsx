import {renderInApp} from 'App/components/renderInApp';
import {cartActions} from 'App/store/cart';
import {giftActions} from 'App/store/gift';
import {act} from '@testing-library/react-native';
import {useCartTop} from './useCartTop';

const PENCIL = {id: 2, name: 'Карандаш', is_gift: true};
const PROMOTION = {id: 7, name: 'Подарок к заказу'};

const CART = {itemList: [{id: 1, name: 'Кружка', is_calculated_cart: true}], gifts: [PENCIL]};

type Top = ReturnType<typeof useCartTop>;
type Drawn = {list: unknown; onDraw: (top: Top) => void};
const CartTop = ({list, onDraw}: Drawn) => {
  onDraw(useCartTop(list as never, 104));
  return null;
};

/** The list begins with the entry in sight that `view.first` names; each is 200 high. */
const setUp = () => {
  const view = {first: 0};
  const list = {
    current: {
      getLayout: (index: number) => ({y: 200 * index, height: 200}),
      getFirstVisibleIndex: () => view.first,
      prepareForLayoutAnimationRender: () => undefined,
    },
  };
  const onDraw = jest.fn<void, [Top]>();
  const state = {cart: CART, gift: {userPromotion: PROMOTION}};
  const {dispatch, store} = renderInApp(<CartTop {...{list, onDraw}} />, {state});
  const getTop = () => onDraw.mock.lastCall?.[0] as Top;
  return {
    view,
    dispatch,
    onDraw,
    getOffer: () => {
      const [offer] = store.getState().stuff.toastMessages;
      const end = offer?.params?.hideManually ? 'stays' : 'goes by itself';
      return offer ? end : 'is away';
    },
    getEntries: () =>
      getTop().entries.map(entry => ('isGone' in entry ? `${entry.id} is gone` : entry.id)),
    getNews: () => getTop().news,
    run: (change: (top: Top) => void) => act(() => change(getTop())),
  };
};

test.each([
  {after: 'a press on a row', change: 'hold', first: 0, left: ['gift-2-0 is gone']},
  {after: 'one while it is out of sight', change: 'hold', first: 4, left: []},
  {after: 'one below all rows', change: 'hold', first: -1, left: []},
  {after: 'a press elsewhere', change: 'letGo', first: 0, left: []},
  {after: 'the last row is taken out', change: 'hold', first: 0, itemList: [], left: []},
] as const)('after $after, a present that goes leaves $left', row => {
  const {change, first, left, itemList = CART.itemList} = row;
  const {view, dispatch, getEntries, run} = setUp();
  expect(getEntries()).toEqual(['start', 'giftOffer', 'gift-1-0', 'gift-2-0']);
  view.first = first;
  run(top => top[change]());
  dispatch(cartActions.cartSuccess({data: {itemList: [...itemList]}, page: 1}));
  expect(getEntries()).toEqual(['start', 'giftOffer', 'gift-1-0', ...left]);
});

test('an offer that goes and returns while the buyer reads on has one place', () => {
  const {view, dispatch, getEntries, run} = setUp();
  dispatch(cartActions.getCartNoticesSuccess([{id: 'temperature', text: 'Мороз'}]));
  run(top => top.follow(300));
  view.first = 9;
  for (const promotion of [{}, PROMOTION]) {
    run(top => top.hold());
    dispatch(giftActions.getUserPromotionSuccess(promotion));
  }
  expect(getEntries()).toEqual(['giftOffer', 'gift-1-0', 'notices', 'start', 'gift-2-0']);
});

test.each([
  {after: 'a press on a row', change: 'hold', id: 7, offer: 'stays'},
  {after: 'a press elsewhere', change: 'letGo', id: 7, offer: 'is away'},
  {after: 'a press elsewhere', change: 'letGo', id: 8, offer: 'goes by itself'},
] as const)('after $after, the offer of promotion 7 goes, and that of $id $offer', row => {
  const {dispatch, onDraw, getOffer, run} = setUp();
  expect(getOffer()).toBe('stays');
  run(top => top[row.change]());
  onDraw.mockClear();
  dispatch(giftActions.getUserPromotionSuccess({}));
  expect(getOffer()).toBe('is away');
  dispatch(giftActions.getUserPromotionSuccess({...PROMOTION, id: row.id}));
  expect(getOffer()).toBe(row.offer);
  // Not for a moment does its room go where a row lies under the finger.
  const rooms = onDraw.mock.calls.map(
    ([{entries}]) => entries.find(({id}) => id === 'giftOffer')?.height,
  );
  expect(rooms.every(room => room === 102)).toBe(row.offer === 'stays');
});

test.each([
  {moment: 'he waits', change: 'letGo', news: [], place: 'start giftOffer gift-3-0 gift-2-0'},
  {
    moment: 'he presses a row',
    change: 'hold',
    news: ['gift-3-0'],
    place: 'giftOffer gift-3-0 start gift-1-0 is gone gift-2-0',
  },
] as const)('a present that the buyer has chosen comes while $moment', ({change, news, place}) => {
  const {dispatch, getEntries, getNews, run} = setUp();
  run(top => top[change]());
  const reserved = [{id: 3, name: 'Свеча', is_gift: true, reserved_qty: 1}];
  dispatch(cartActions.cartSuccess({data: {...CART, reserved}, page: 1}));
  expect(getEntries().join(' ')).toBe(place);
  expect(getNews()).toEqual(news);
});
