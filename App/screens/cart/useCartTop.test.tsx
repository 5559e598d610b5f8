import {renderInApp} from 'App/components/renderInApp';
import {IsVisibleContext} from 'App/helpers/hooks/useIsScreenFocused';
import {cartActions} from 'App/store/cart';
import {giftActions} from 'App/store/gift';
import {act} from '@testing-library/react-native';
import {useGiftToast} from './GiftOffer';
import {useCartTop} from './useCartTop';

const mockFocus = {current: true};
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockFocus.current,
}));

/** The hook identifies a gift by its item id and a counter: "gift-2-0" is the pencil. */
const PENCIL = {id: 2, is_gift: true};
const CANDLE = {id: 3, is_gift: true};
const PROMOTION = {id: 7, name: 'Подарок к заказу'};
const CART = {itemList: [{id: 1, name: 'Кружка', is_calculated_cart: true}], gifts: [PENCIL]};

type Top = ReturnType<typeof useCartTop>;
type CartTopProps = {list: unknown; onRender: (top: Top) => void};
const CartTop = ({list, onRender}: CartTopProps) => {
  const top = useCartTop({list: list as never, barHeight: 104, isTopLoaded: false});
  useGiftToast(top.isOfferSeen);
  onRender(top);
  return null;
};

const setUp = (gift = {userPromotion: PROMOTION}) => {
  const onRender = jest.fn<void, [Top]>();
  const createScreen = (isFocused: boolean) => {
    mockFocus.current = isFocused;
    return (
      <IsVisibleContext value={isFocused}>
        <CartTop
          list={{
            current: {
              getLayout: () => ({height: 400}),
              getFirstItemOffset: () => 0,
              scrollToIndex: async () => undefined,
            },
          }}
          onRender={onRender}
        />
      </IsVisibleContext>
    );
  };
  const {dispatch, store, rerender} = renderInApp(createScreen(true), {state: {cart: CART, gift}});
  const getTop = () => onRender.mock.lastCall?.[0] as Top;
  const run = (change: (top: Top) => void) => act(() => change(getTop()));
  return {
    dispatch,
    getParts: () => getTop().parts.map(({id, isFadedOut}) => (isFadedOut ? `${id} is gone` : id)),
    getNotices: () =>
      getTop().parts.flatMap(part => (part.kind === 'notice' ? part.notice.text : [])),
    getNews: () => getTop().news,
    hasToast: () => store.getState().stuff.toastMessages.length > 0,
    acts: {
      'presses a row': () => run(top => top.pauseUpdates()),
      'presses the bar': () => run(top => top.updateIfAtTop()),
      'scrolls a little': () => run(top => top.trackScroll({y: 90})),
      'scrolls down': () => run(top => top.trackScroll({y: 900})),
      'scrolls back up': () => run(top => top.trackScroll({y: 0})),
      'closes the offer': () => run(top => top.closeOffer()),
      'visits another page': () => {
        rerender(createScreen(false));
        rerender(createScreen(true));
      },
    },
  };
};

type Act = keyof ReturnType<typeof setUp>['acts'];

test.each<{title: string; acts: Act[]; isUpdated: boolean}>([
  {
    title:
      "new gifts stay hidden if they load after the items of the cart, so that the items don't move",
    acts: [],
    isUpdated: false,
  },
  {
    title: 'new gifts in the cart appear if the last press was outside the list of items',
    acts: ['presses the bar'],
    isUpdated: true,
  },
  {
    title: 'new gifts in the cart stay hidden if the last press was on an item',
    acts: ['presses the bar', 'presses a row'],
    isUpdated: false,
  },
  {
    title: 'new gifts in the cart stay hidden while the list is scrolled down',
    acts: ['scrolls down', 'presses the bar'],
    isUpdated: false,
  },
  {
    title: 'new gifts in the cart appear after the user has scrolled back to the top',
    acts: ['scrolls down', 'scrolls back up'],
    isUpdated: true,
  },
  {
    title:
      'new gifts in the cart appear if the user returns from another page and the list is at its top',
    acts: ['presses a row', 'scrolls a little', 'visits another page'],
    isUpdated: true,
  },
  {
    title:
      'new gifts in the cart stay hidden if the user returns from another page and the list is scrolled down',
    acts: ['scrolls down', 'visits another page'],
    isUpdated: false,
  },
])('$title', ({acts, isUpdated}) => {
  const cart = setUp();
  for (const name of acts) {
    cart.acts[name]();
  }
  cart.dispatch(cartActions.cartSuccess({data: {...CART, gifts: [CANDLE]}, page: 1}));
  const last = isUpdated ? 'gift-3-0' : 'gift-2-0 is gone';
  expect(cart.getParts()).toEqual(['offer', 'choice', last]);
  expect(cart.getNews()).toEqual(isUpdated ? [] : ['gift-3-0']);
});

test.each<{title: string; acts: Act[]; parts: string[]}>([
  {
    title:
      'after a press on an item in the cart, the gift offer stays, even if the server withdraws it for a moment',
    acts: ['presses a row'],
    parts: ['offer', 'choice', 'gift-2-0'],
  },
  {
    title:
      "after a press outside the cart's items, a gift offer that was withdrawn for a moment returns only on the next visit",
    acts: ['presses the bar'],
    parts: ['choice', 'gift-2-0'],
  },
  {
    title: 'a gift offer that the user has closed comes back only on the next visit to the cart',
    acts: ['presses a row', 'closes the offer'],
    parts: ['choice', 'gift-2-0'],
  },
])('$title', ({acts, parts}) => {
  const cart = setUp();
  for (const name of acts) {
    cart.acts[name]();
  }
  cart.dispatch(giftActions.getUserPromotionSuccess({}));
  cart.dispatch(giftActions.getUserPromotionSuccess(PROMOTION));
  expect(cart.getParts()).toEqual(parts);
  expect(cart.hasToast()).toBe(false);
  cart.acts['visits another page']();
  expect(cart.getParts()).toEqual(['offer', 'choice', 'gift-2-0']);
});

test('a gift offer that loads after a press on an item appears in a toast, and in the cart on the next visit', () => {
  const cart = setUp({userPromotion: {} as typeof PROMOTION});
  cart.acts['presses a row']();
  cart.dispatch(giftActions.getUserPromotionSuccess(PROMOTION));
  expect(cart.getParts()).toEqual(['gift-2-0']);
  expect(cart.hasToast()).toBe(true);
  expect(cart.getNews()).toEqual([]);
  cart.acts['visits another page']();
  expect(cart.getParts()).toEqual(['offer', 'choice', 'gift-2-0']);
  expect(cart.hasToast()).toBe(false);
  cart.acts['scrolls down']();
  cart.acts['visits another page']();
  expect(cart.hasToast()).toBe(true);
});

test("after a press on an item in the cart, the text of a notice doesn't change until the user presses elsewhere", () => {
  const cart = setUp();
  const loadNotice = (text: string) =>
    cart.dispatch(cartActions.getCartNoticesSuccess([{id: 'temperature', text}]));
  cart.acts['presses the bar']();
  loadNotice('Мороз');
  cart.acts['presses a row']();
  loadNotice('Мороз и солнце');
  expect(cart.getNotices()).toEqual(['Мороз']);
  cart.acts['presses the bar']();
  expect(cart.getNotices()).toEqual(['Мороз и солнце']);
});
