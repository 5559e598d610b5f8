/*
 * Checks how parsed server responses are converted to the names and structures that the app uses.
 * Each test calls a transform directly with data and a request description, because the path, and
 * for some transforms also the verb or query, decides whether and how the data is converted.
 * Nothing is sent over the network. The last test feeds malformed data to each transform imported
 * here, with its own path and with those of the others.
 */
import {cartResponseTransform} from './cartResponseTransform';
import type {CartResponse} from './records/cart';
import {del, get, post} from './request';
import {
  breadcrumbsResponseTransform,
  getDeliveryTypesResponseTransform,
  reviewResponseTransform,
  settlementResponseTransform,
} from './responseTransforms';

const cartRequest = get('/cart-item/');

describe('cart', () => {
  // By default, the data is read as the response to a GET of the cart's rows. Tests pass another
  // request where the verb or the query matters.
  const read = (data: object, request = cartRequest) =>
    cartResponseTransform(data, request) as CartResponse;

  it.each([
    ['is rounded to whole kilograms if it is above one kilogram', 2.04, 2],
    ['is rounded to hundreds of grams if it is at most one kilogram', 0.46, '0.5'],
    ['is 0 if it is at most 100 g', 0.05, 0],
    ['is 0 if it is unknown', undefined, 0],
  ])('the weight of the cart %s', (_name, weight, expected) => {
    // `toBe` also compares the type: 2.04 gives the number 2, but 0.46 gives the string '0.5'.
    expect(read({_cart: {weight}}).info?.weight).toBe(expected);
  });

  it.each([
    ['is set if the number of other items is 0', {remote: 2, local: 0}, true],
    ["isn't set if there are other items", {remote: 2, local: 1}, false],
    ["isn't set if the number of other items is unknown", {remote: 2}, false],
    ["isn't set if the cart is empty", {}, false],
  ])("the flag for a cart with only partners' items %s", (_name, counts, expected) => {
    // Turns `{remote: 2, local: 0}` into one group per code. A code that is left out gets no
    // group, which is how an unknown count differs from a count of 0.
    const groups = Object.entries(counts).map(([code, count]) => ({code, count}));
    expect(read({_cart: {groups}}).info?.onlyRemoteGoods).toBe(expected);
  });

  it('the cart response contains the number of selected rows, unless it lists only unavailable items', () => {
    const data = {_cart: {calculated_items_count: 3}};
    expect(read(data).info).toHaveProperty('enoughItemsCount', 3);
    // The data is the same as above, so only `is_available: 0` in the query can remove the field.
    expect(read(data, get('/cart-item/', {is_available: 0})).info).not.toHaveProperty(
      'enoughItemsCount',
    );
  });

  it('the total, the discount and the sums of items are found in the cart summary by their labels', () => {
    const {info} = read({
      cart_summary_blocks: {
        total: [{label: 'Итого', value: '1 234 567.5'}],
        info: [
          {label: 'Товары', value: 1000},
          {label: 'Товары партнеров', value: 300},
          {label: 'Скидка', value: 49.5},
        ],
      },
    });
    // `goods` is the sum of both item rows, 1000 + 300 = 1300, while `remoteSum` is the partners'
    // part alone. The total arrives as text with spaces between the digits and must become a
    // number. Each `{}` accepts any object, but the list must still have three entries.
    expect(info?.cart_summary_blocks).toMatchObject({
      cartTotalSum: 1234567.5,
      goods: 1300,
      remoteSum: 300,
      discount: 49.5,
      info: [{}, {}, {label: 'Скидка', withTooltip: true}],
    });
  });

  it('the cart response is converted to rows, gifts with their conditions, and reserved gifts', () => {
    const response = read({
      items: [{id: 1, item_id: 7, item_sid: 70, qty: 2, item: {id: 0, name: 'Мяч'}}],
      _gifts: [
        {id: 5, item: {id: 8}, min_sum: 1000},
        {id: 6, item: {id: 9}, min_qty: 3},
      ],
      _reserve: [{set_name: 'Набор', badges: 'b'}],
      _meta: {totalCount: 1},
    });
    expect(response).toMatchObject({
      itemList: [{id: 7, sid: 70, qty: 2, name: 'Мяч'}],
      gifts: [
        {id: 8, giftId: 5, giftRulesText: 'Подарок при покупке от 1\u2009000\u2009₽'},
        {id: 9, giftId: 6, giftRulesText: 'Подарок при покупке от 3\u2009шт'},
      ],
      reserved: [{giftRulesText: 'Набор', is_gift: true, badges: ['b']}],
      meta: {totalCount: 1},
    });
  });

  it('after the user adds an item to the cart or changes its quantity, the response is converted to a cart row', () => {
    const response = read(
      {item_id: 7, item_sid: 70, qty: 3, item: {name: 'Мяч'}},
      post('/cart-item/'),
    );
    // The response is a bare row without a list, and the converted row is found in `item`.
    expect(response.item).toEqual({id: 7, sid: 70, qty: 3, name: 'Мяч'});
  });

  it.each([post('/cart-item/notices/'), del('/cart-item/1/'), get('/cart/main/')])(
    'the response transform of the cart leaves the response to $verb $path unchanged',
    request => {
      const data = {_cart: {sum: 1}};
      // `toBe` requires the same object, so even an equal copy would fail.
      expect(cartResponseTransform(data, request)).toBe(data);
    },
  );
});

it("reviews get the app's field names, both in a list and in the response for a single review", () => {
  const review = {
    id: 1,
    rating_id: 5,
    user: {email: 'a@b.c'},
    item_comment_status: {id: 3},
    count_reaction_positive: 7,
    count_reaction_negative: 2,
  };
  const converted = {
    id: 1,
    ratingId: 5,
    userName: '', // an email address is private
    itemCommentStatusId: 3,
    itemCommentStatus: '',
    likes: 7,
    dislikes: 2,
  };
  // The response to a POST is the review itself, so the whole object is converted.
  expect(reviewResponseTransform(review, post('/item-comment/'))).toMatchObject(converted);
  // In a list, the fields around the reviews are kept, except `_links`. `toEqual` would fail if it
  // were still there.
  expect(
    reviewResponseTransform({items: [review], _links: {}, _meta: {}}, get('/item-comment/')),
  ).toEqual({items: [expect.objectContaining(converted)], _meta: {}});
});

it('`contact_phone` is renamed to `phone`, both in a list of settlements and in a single settlement', () => {
  const settlement = {id: 1, contact_phone: '8800'};
  const renamed = {id: 1, phone: '8800'};
  expect(settlementResponseTransform(settlement, get('/settlement/1/'))).toEqual(renamed);
  expect(settlementResponseTransform({items: [settlement]}, get('/settlement/'))).toEqual({
    items: [renamed],
  });
});

it('the services of a delivery category become an object whose keys contain the service ids', () => {
  const response = {items: [{id: 1, items: [{id: 5}, {id: 7}]}, {id: 2}]};
  // The second category has no services and stays as it is, without an empty `items`.
  expect(getDeliveryTypesResponseTransform(response, get('/delivery-type/'))).toEqual({
    items: [{id: 1, items: {_5: {id: 5}, _7: {id: 7}}}, {id: 2}],
  });
});

describe('breadcrumbs', () => {
  // Reduces each breadcrumb to its id and level, with false if it has no level, so that the
  // expected lists stay short.
  const read = (data: unknown) =>
    (breadcrumbsResponseTransform(data, get('/item-breadcrumbs/')) as {id: number}[]).map(
      ({id, ...rest}) => [id, 'level' in rest && rest.level],
    );

  // Categories 1 and 2 are the parents, with levels 1 and 2. Category 3 is the item's own, so it
  // and its sibling 4 share level 3. Both cases expect the same result: category 3 must appear
  // exactly once, whether or not the siblings contain it.
  it.each([
    [
      'if the server lists the category among the siblings',
      [{id: 3}, {id: 4}],
      [
        [1, 1],
        [2, 2],
        [3, 3],
        [4, 3],
      ],
    ],
    [
      'even if the server omits the category from the siblings',
      [{id: 4}],
      [
        [1, 1],
        [2, 2],
        [3, 3],
        [4, 3],
      ],
    ],
  ])("breadcrumbs end with the item's category and its siblings %s", (_case, siblings, levels) => {
    expect(read([{id: 1}, {id: 2}, {id: 3, siblings}])).toEqual(levels);
  });

  it('an item without categories has no breadcrumbs', () => expect(read([])).toEqual([]));
});

// Not all entries of this table are arrays, so Jest passes each entry as a single argument, and
// `[]` and `[null]` reach `data` whole.
it.each(['text', 5, [], [null], null, {items: 'none', _cart: 1, cart_summary_blocks: []}])(
  "response transforms don't throw for the unexpected response %j",
  data => {
    for (const transform of [
      cartResponseTransform,
      reviewResponseTransform,
      settlementResponseTransform,
      getDeliveryTypesResponseTransform,
      breadcrumbsResponseTransform,
    ]) {
      // Combining each transform with each path covers both the conversion of bad data and the
      // early return for a foreign path.
      for (const path of [
        '/cart-item/',
        '/item-comment/',
        '/settlement/',
        '/delivery-type/',
        '/item-breadcrumbs/',
      ]) {
        expect(() => transform(data, get(path))).not.toThrow();
      }
    }
  },
);
