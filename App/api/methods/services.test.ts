/** @jest-environment node */

import {Api} from 'App/api/Api';
import {clients} from 'App/api/clients';
import {startMockServer} from 'App/api/testServer';
import {AppConfig, userAgent} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {createHash} from 'node:crypto';

/**
 * The server records what it receives for the whole file. `requests` is taken from it once, so the
 * tests depend on that same array being emptied between them: they count from their own first
 * request, and a new array would leave this reference stale.
 */
const site = startMockServer();
const {requests} = site;

// These four clients get a base URL that ends with their own name, so a recorded URL shows which
// client sent it. For example, `getBanners` is expected at `/lumari/lumari/`: the first part comes
// from here, the second from the path of the method. This has to run before the first call, or the
// requests would miss the mock server.
beforeAll(() => {
  for (const name of ['lumari', 'ivu', 'imageSearch', 'mindbox'] as const) {
    clients[name].setBaseURL(`${site.url}/${name}`);
  }
});
// Puts back the replaced provider URLs, the mocked `fetch` and the silenced `console.error`.
// Because this runs after each test, such setup belongs in `beforeEach` or in the test itself;
// from `beforeAll` it would last for one test only.
afterEach(() => jest.restoreAllMocks());

/**
 * Body expected for `mindboxAppVisit('id', 5)`: the second argument arrives as a number under
 * `ids`, while the device id goes into the URL.
 */
const customer = {customer: {ids: {tavimartId1c: 5}}};
/**
 * Shared by both `getAddressDelivery` rows. URLs are compared as whole strings, so the names must
 * stand in the order in which the method sends them.
 */
const addressExpand =
  'default_shipment_type_id,payment_type_id_default,shipment_union_text,delivery_text,approximate_date_text,delivery_text';
/**
 * All five flags are expected even if no slice is chosen. With `slice: 'is_novelty'`, the
 * `getItemListFilters` row expects `isNovelty=true` while the other four stay `false`.
 */
const slices = 'isLoco=false&isHit=false&isNovelty=false&hasDiscount=false&isMarkdown=false';

// A row holds the method name for the title, the HTTP method with the URL, the call and, if one is
// sent, the body. The call is wrapped in a function so that it runs inside the test, after the
// base URLs are set. URLs are written unescaped, as in `q=мяч`, and parameter order counts. Some
// rows also pin what is left out: the search row passes `categoryId: 5` and `giftDiscountId: '6'`,
// but neither is sent, and `sort` moves out of `f` into its own parameter.
it.each<[string, request: string, () => Promise<unknown>, body?: unknown]>([
  [
    'getDeliveryTypes',
    'GET /api/v4/delivery-type/?settlement_id=1&expand=default_shipment_type_id,paymentTypes,shipment_types,pickup_point,delivery_times,delivery_text,delivery_diff,approximate_date_text,additional_info,extra_services,shipment_union_text&features=group,group_extended,show_disabled_groups&remote_order=0&currency=RUB',
    () => Api.getDeliveryTypes(1),
  ],
  [
    'getAddressDelivery without an address',
    `GET /api/v4/delivery/type/?expand=${addressExpand}&currency=RUB&remote_order=0&no_address=1`,
    () => Api.getAddressDelivery(),
  ],
  [
    'getAddressDelivery with an address',
    `GET /api/v4/delivery/type/?expand=${addressExpand}&currency=RUB&remote_order=0&kladr_id=54&coords=55,83`,
    () => Api.getAddressDelivery({kladr_id: '54', coords: '55,83', jp_requests: ''}),
  ],
  [
    'getDeliveryPayments',
    'GET /api/v4/delivery-payments/?settlement_id=1&tariff_ids=&order_sum=500',
    () => Api.getDeliveryPayments({settlementId: 1, orderSum: 500}),
  ],
  [
    'getPickupInfo',
    'GET /api/v4/delivery/pickup-point-info/7/?settlement_id=1&schedule_start_date=05.02.2026&expand=address_description,payment_types,photos',
    () => Api.getPickupInfo(7, 1, '2026-02-05'),
  ],
  [
    'viewedPickupPoint',
    'POST /api/v4/viewed-pickup-point/?hide_pickup_point=1',
    () => Api.viewedPickupPoint([7]),
    {ids: [7]},
  ],
  [
    'orderCondition',
    'GET /api/v4/order-conditions/?settlement_id=1&remote_order=0&jp_purchase=0&currency=RUB',
    () => Api.orderCondition(1),
  ],
  [
    'orderCondition for a joint purchase',
    'GET /api/v4/order-conditions/?settlement_id=1&jp_purchase=3&currency=RUB',
    () => Api.orderCondition(1, 3, 1),
  ],
  [
    'getOrderData',
    'GET /api/v4/app-order-done/9/?without_push_permission=false',
    () => Api.getOrderData(9, true),
  ],
  [
    'orderPayment',
    'PUT /api/v4/payment/4/?secret=a&b',
    () => Api.orderPayment(4, 'hash', undefined, 'a&b'),
    {hash: 'hash'},
  ],
  [
    'declineItemEvaluation',
    'POST /api/v4/products-evaluation/6/decline/',
    () => Api.declineItemEvaluation(6),
  ],
  [
    'getItemBreadcrumbs',
    'GET /api/v6/item-breadcrumbs/?expand=siblings&sid=8',
    () => Api.getItemBreadcrumbs(undefined, 8),
  ],
  [
    'getBanners',
    'GET /lumari/lumari/?site_code=tavi&page_type=index&page_id=4&settlement_id=1&place_id=43',
    () => Api.getBanners(1, 4, 43, 'index'),
  ],
  [
    'ivuLogEvent',
    'GET /ivu/watch.js?v=6&source-id=2&d={"sid":1}&n=hit&i={}',
    () => Api.ivuLogEvent('hit', {sid: 1}),
  ],
  [
    'postLikeDislikeReview',
    'POST /api/v3/reaction/',
    () => Api.postLikeDislikeReview(false, 4, 5),
    {user_id: 5, item_comment_id: 4, is_like: false},
  ],
  [
    'removeWishCollection including its items',
    'DELETE /api/v3/wish-collection/3/?deleteFromWishItem=1',
    () => Api.removeWishCollection(3, true),
  ],
  [
    'removeWishCollection',
    'DELETE /api/v3/wish-collection/3/?deleteFromWishItem=0',
    () => Api.removeWishCollection(3),
  ],
  ['logout', 'GET /logout/', () => Api.logout()],
  [
    'refundUpdatePhone',
    'PUT /refund/update-phone/3/',
    () => Api.refundUpdatePhone('7', 3),
    {phone: '7'},
  ],
  ['getUserPromotion', 'GET /gift/set/?user_id=5&has_present=1', () => Api.getUserPromotion(5)],
  ['getStatGifts', 'GET /gift/set/2/stat/?user_id=5', () => Api.getStatGifts(2, 5)],
  [
    'setUserActiveCounterparty',
    'PUT /mapi/counterparty/v1/set-active',
    () => Api.setUserActiveCounterparty(5, 6),
    {confirmedUserId: 5, id: 6},
  ],
  [
    'getCategoryBlocks',
    'GET /mapi/category-page/v1/3/app-block-view/?page=2&currency=RUB&settlement_id=1',
    () => Api.getCategoryBlocks(3, 2, 'RUB', 1),
  ],
  [
    'removeItemFromCompare',
    'POST /mapi/goods/v1/comparison/product/delete/mobile-app-view/',
    () => Api.removeItemFromCompare(42),
    ['42'],
  ],
  [
    'deleteSavedPickupPoint',
    'DELETE /mapi/checkout/v1/user-pickup-point/7',
    () => Api.deleteSavedPickupPoint(7),
  ],
  [
    'setOrderInClaim',
    'PUT /mapi/claims/v1/2/order/9',
    () => Api.setOrderInClaim(2, 9, true),
    {selected: true},
  ],
  // An empty search text isn't sent.
  [
    'getClaimOrders',
    'GET /mapi/claims/v1/2/orders-view?page=1',
    () => Api.getClaimOrders(2, 1, ''),
  ],
  [
    'getClaimOrderItems',
    'GET /mapi/claim/v1/2/products-view?page=1',
    () => Api.getClaimOrderItems(2, ''),
  ],
  [
    'mindboxAppVisit',
    `POST /mindbox/operations/async?endpointId=${AppConfig.mindboxEndpoint}&operation=Mobile.AppVisit&deviceUUID=id`,
    () => Api.mindboxAppVisit('id', 5),
    customer,
  ],
  [
    'getItemsDelivery',
    'POST /shuttle-api/item-delivery/v1/product-list-view/',
    () => Api.getItemsDelivery('1, 2'),
    {ids: '1, 2'},
  ],
  [
    'getSplitInfo',
    'GET /svc/payment-types/payment-widget/v1/podeli?total=900',
    () => Api.getSplitInfo('podeli', 900),
  ],

  [
    'getItemList for a search',
    `GET /mapi/product-list/v1/items?q=мяч&withAdult=true&${slices}&filters={"color":[1]}&page=1&perPage=3&sort=price`,
    () =>
      Api.getItemList({
        itemListID: 'hit',
        q: 'мяч',
        categoryId: 5,
        giftDiscountId: '6',
        f: {color: [1], sort: 'price'},
        sort: 'price',
      }),
  ],
  [
    'getItemList for a category',
    `GET /mapi/product-list/v1/items?withAdult=true&treeId=4&treeCategoryId=0&${slices}&filterPageId=8&page=2&perPage=20`,
    () =>
      Api.getItemList({
        itemListID: 'tree',
        treeId: 4,
        categoryId: 5,
        filterPage: {tree: {id: 8}},
        selectedFilters: {sort: 'price'},
        page: 2,
      }),
  ],
  [
    'getItemListFilters',
    `GET /mapi/product-list/v1/filters?withAdult=true&treeId=4&${slices.replace('isNovelty=false', 'isNovelty=true')}`,
    () => Api.getItemListFilters({treeId: 4, slice: 'is_novelty', page: 2, sort: 'price'}),
  ],
  ['getItem', 'GET /mapi/goods/v1/sid/8/product-page-view', () => Api.getItem('sid', 8)],
  [
    'getItemStatus',
    'GET /mapi/goods/v1/items-status?ids=1,2&settlementId=3',
    () => Api.getItemStatus([1, 2], 3),
  ],
  [
    'getQuestionsByUser',
    'GET /mapi/goods/v1/questions?page=1&sort=new',
    () => Api.getQuestionsByUser('new'),
  ],
  [
    'editingQuestion',
    'PUT /mapi/goods/v1/questions/4',
    () => Api.editingQuestion({id: 4, itemId: 1, message: 'Да?'}),
    {message: 'Да?'},
  ],
  [
    'getLegalEntities',
    'GET /mapi/suggest/v1/banks?query=сбер',
    () => Api.getLegalEntities('сбер', 'bank'),
  ],
  [
    'getFullAddressSuggestions',
    'POST /mapi/suggest/v1/addresses',
    () => Api.getFullAddressSuggestions('Мира', [{kladr_id: '54'}], undefined, true),
    {
      query: 'Мира',
      count: 5,
      locations_boost: [{kladr_id: '54'}],
      locations: [{kladr_id: '54'}],
      from_bound: {value: 'street'},
      to_bound: {value: 'street'},
    },
  ],
  [
    'getPayments',
    'GET /mapi/orders/v2/9/payment-page-view?secret=secret&sberToken=token',
    () => Api.getPayments(9, 'token', 'secret'),
  ],
  [
    'claimCancel',
    'PUT /mapi/claims/v1/2/cancel',
    () => Api.claimCancel(2, 1),
    {cancelReasonId: 1, comment: ''},
  ],
  [
    'getRouteForLinks',
    'POST /mapi/resolver',
    () => Api.getRouteForLinks(['/toys/']),
    {links: ['/toys/']},
  ],
])('Api.%s sends the expected URL and body', async (_, request, ...[call, body]) => {
  // The request is recorded by the time the response arrives, so the call must be awaited before
  // `requests` is read.
  expect(await call()).toMatchObject({ok: true, status: 200});
  // Comparing the whole list, not just its first entry, also makes a repeated or additional
  // request fail the test.
  expect(requests.map(entry => entry.request)).toEqual([request]);
  // Bodies are parsed, so the order of their keys doesn't matter. The `&&` keeps an empty body
  // away from `JSON.parse`, which would throw; a row without a body then expects an empty one.
  expect(requests[0]?.body && JSON.parse(requests[0].body)).toEqual(body ?? '');
});

it('saved payment cards are requested for the delivery method, or for the shop if no delivery method is selected', async () => {
  await Api.getPaymentCards(2);
  await Api.getPaymentCards();
  // `toMatchObject` ignores other recorded properties such as headers, but the array length must
  // match, so exactly two requests are allowed. The bodies are compared as raw text here: each has
  // a single key, which shows that the two ids are never sent together.
  expect(requests).toMatchObject([
    {request: 'PUT /api/v4/payment/cards/', body: '{"deliveryTypeId":2}'},
    {request: 'PUT /api/v4/payment/cards/', body: '{"organization_payment_id":38}'},
  ]);
});

it("the category filter of favourites is sent as numbers, without changing the caller's filters", async () => {
  // Kept in a variable because the test looks at the object again after the call.
  const filters = {category: ['12', '15'], color: [1]};
  await Api.getWishItems(1, undefined, filters);
  // Only this part of the URL matters here, so the other parameters of the method can change
  // without breaking the test. `'12'` and `'15'` lose their quotes, while `color` is passed on as
  // it is.
  expect(requests[0]?.request).toContain('&filters={"category":[12,15],"color":[1]}');
  // Fails if the ids are converted in place instead of in a copy.
  expect(filters.category).toEqual(['12', '15']);
});

// The calls run one after another, so the expected entries below follow their order. Header names
// are in lower case there because Node lowercases the names of incoming headers. The time zone is
// sent in minutes as text, for example `-180` for a device at UTC+3.
it('API methods send the additional headers that their service needs', async () => {
  await Api.loginByHash('/login-by-hash/abc/?next=/cart/');
  await Api.mindboxAuth('id', 5);
  await Api.getSplitInfo('podeli', 900);
  // The three arguments end up in four headers: the segment, the version, the user agent, which
  // contains the version too, and the header written as `name=value`, here `X-Debug=a`.
  await Api.getManifest('B', '9.9', 'X-Debug=a');
  await Api.getManifest();
  expect(requests).toMatchObject([
    {
      request: 'GET /login-by-hash/abc/?next=/cart/',
      headers: {host: Constants.shortDomainName},
    },
    {headers: {authorization: `Mindbox secretKey="${AppConfig.mindboxSecretKey}"`}},
    {headers: {'tavimart-client-timezone': String(new Date().getTimezoneOffset())}},
    {
      headers: {
        'tavimart-ab-segment': 'B',
        'x-tavi-mobile-app-version': '9.9',
        'user-agent': expect.stringContaining(' 9.9/'),
        'x-debug': 'a',
      },
    },
    {headers: {'user-agent': userAgent.default}},
  ]);
  // `toMatchObject` can't show that a header is absent, so the last call, made without a segment,
  // needs this separate check.
  expect(requests[4]?.headers).not.toHaveProperty('tavimart-ab-segment');
});

it('a request to a URL from a server-driven block has a longer time limit if it loads the order history', async () => {
  // The URL already has a query, so `page` must be joined with `&`, not with a second `?`.
  const history = await Api.customGetRequest(`${site.url}/app-order-history/list/?a=1`, {page: 2});
  const other = await Api.customPostRequest(`${site.url}/other/`, {id: 1});
  expect(requests).toMatchObject([
    {request: 'GET /app-order-history/list/?a=1&page=2'},
    {request: 'POST /other/', body: '{"id":1}'},
  ]);
  // The limits are read from the configuration returned with the responses, so the test doesn't
  // have to wait for a timeout.
  expect([history.config?.timeout, other.config?.timeout]).toEqual([
    60000,
    AppConfig.restApiDefaultTimeOut,
  ]);
});

describe('social sign-in', () => {
  // Calculated with Node's own hash, while the code under test uses `js-md5`, so the expected
  // signatures don't depend on the library that they check.
  const md5 = (text: string) => createHash('md5').update(text).digest('hex');
  const {mailru, odnoklassniki, yandex} = AppConfig.authClients;

  // `getUserFromSocialNW` reads `api` from the same provider objects at the time of the call, so
  // replacing the property is enough to redirect it. It must be repeated before each test because
  // the replacement is undone afterwards.
  beforeEach(() => {
    for (const provider of [mailru, odnoklassniki, yandex]) {
      jest.replaceProperty(provider as {api: string}, 'api', `${site.url}/user`);
    }
  });

  // The signed text is sorted by name, but the URL keeps the order in which the parameters were
  // built: `method` comes first in the URL and after `format` in the signature. For `mailru`, the
  // user id `7` precedes the sorted text and the private key follows it. For `odnoklassniki`, the
  // token isn't among the signed parameters; it enters through the inner hash.
  it.each([
    ['yandex', 'format=json&oauth_token=token'],
    [
      'odnoklassniki',
      `method=users.getCurrentUser&application_key=${odnoklassniki.apiParams.application_key}&format=json&access_token=token&sig=${md5(
        `application_key=${odnoklassniki.apiParams.application_key}format=jsonmethod=users.getCurrentUser${md5(`token${odnoklassniki.clientSecret}`)}`,
      )}`,
    ],
    [
      'mailru',
      `method=users.getInfo&app_id=${mailru.apiParams.app_id}&format=json&secure=0&session_key=token&sig=${md5(
        `7app_id=${mailru.apiParams.app_id}format=jsonmethod=users.getInfosecure=0session_key=token${mailru.clientPrivate}`,
      )}`,
    ],
  ] as const)(
    "after a social sign-in, the user's profile is requested from %s",
    async (provider, query) => {
      // The user id is passed for all three providers, but only the `mailru` signature uses it.
      expect(await Api.getUserFromSocialNW(provider, 'token', '7')).toMatchObject({ok: true});
      expect(requests[0]?.request).toBe(`GET /user?${query}`);
    },
  );

  // There is no query builder for `vk`, so `getUserFromSocialNW` throws before it calls `get`. The
  // caller must still receive a result with `ok: false`, not a rejected promise. `console.error`
  // is mocked to keep the test output quiet.
  it('after a social sign-in, loading the profile fails without a request if the provider offers no profile', async () => {
    jest.spyOn(console, 'error').mockImplementation();
    expect(await Api.getUserFromSocialNW('vk', 'token')).toMatchObject({ok: false});
    expect(requests).toEqual([]);
  });
});

describe('uploads', () => {
  const file = {uri: 'blob:file', name: 'act.pdf', type: 'application/pdf'};
  // Lists the form fields of a multipart body in the order sent. A match starts at `name=` after
  // `; ` and runs to the end of the line, so a file's `filename` stays in the same entry. `;
  // filename=` doesn't start an entry of its own. Without a match, the result is null.
  const partsOf = (body = '') => body.match(/(?<=; )name=.+/g);

  beforeEach(() => {
    // Supplies the content of the picked files. A new `Response` is created for each call because
    // a response body can be read only once. The uploads themselves still reach the mock server,
    // so they don't pass through this mock.
    jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('bytes'));
    // Read files as browsers do, because Node's forms need a Blob. On phones, forms take the file
    // object itself.
    jest
      .spyOn(require('App/platform/files/formFile'), 'readFormFile')
      .mockImplementation(jest.requireActual('App/platform/files/formFile.web').readFormFile);
  });

  it('a search by photo uploads the photo with its file type and without a time limit', async () => {
    const onProgress = jest.fn();
    // The name has two dots, and only the text after the last one is the file type: `a.b.png`
    // gives `image.png` and `image/png`.
    const response = await Api.requestItemsFromPhoto({uri: 'file:a.b.png'}, null, onProgress, 'B');
    // A `timeout` of 0 means no limit.
    expect(response).toMatchObject({ok: true, config: {timeout: 0}});
    expect(requests[0]?.request).toBe('POST /imageSearch/search-request/');
    expect(partsOf(requests[0]?.body)).toEqual([
      'name="picture"; filename="image.png"',
      'name="segment"',
    ]);
    expect(requests[0]?.body).toContain('Content-Type: image/png');
    expect(onProgress).toHaveBeenCalled();
    // A blob URL has no file extension. The dots in its domain must not be taken for one, so the
    // type falls back to `jpeg`. Without a segment, the form contains the picture alone.
    await Api.requestItemsFromPhoto({uri: 'blob:https://www.shop.ru/1f-2'});
    expect(partsOf(requests[1]?.body)).toEqual(['name="picture"; filename="image.jpeg"']);
  });

  it.each(['act_of_reconciliation_file', 'refund_application_file', 'passport_file'])(
    'a refund form is uploaded with its only file in the field %s',
    async name => {
      // The computed key puts the same file under a different field in each run.
      const form = {
        user_id: 5,
        counterparty_id: 6,
        sum: 100,
        [name]: file,
        bank_detail: {individual: {bik: '04'}, can_save: true},
      };
      const {config} = await Api.validateRefundForm(form);
      await Api.validateRefundForm(form, 3);
      expect(config?.timeout).toBe(0);
      // Fields that both requests share, in the order sent: the file comes before `sum`, although
      // the form lists it after. Nested values become bracketed names, so
      // `bank_detail.individual.bik` turns into `bank_detail[individual][bik]`.
      const parts = [
        'name="counterparty_id"',
        `name="${name}"; filename="act.pdf"`,
        'name="sum"',
        'name="bank_detail[individual][bik]"',
        'name="bank_detail[can_save]"',
      ];
      expect(requests.map(({request}) => request)).toEqual([
        'POST /refund/',
        'POST /refund/claim/3/',
      ]);
      // `user_id` is sent only with a new refund. With claim id 3, the form goes to the claim's
      // URL and leaves it out.
      expect(partsOf(requests[0]?.body)).toEqual(['name="user_id"', ...parts]);
      expect(partsOf(requests[1]?.body)).toEqual(parts);
      expect(requests[1]?.headers['tavi-with-passport']).toBe('true');
    },
  );

  it('a refund form without files is sent as JSON', async () => {
    // An empty object in a file field doesn't count as a file, so the form isn't turned into
    // multipart. The passport header is needed in this case too.
    await Api.validateRefundForm({user_id: 5, passport_file: {}});
    expect(requests[0]).toMatchObject({
      body: '{"user_id":5,"passport_file":{}}',
      headers: {'tavi-with-passport': 'true'},
    });
  });
});
