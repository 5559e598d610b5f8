/** @jest-environment node */

import {AppConfig, userAgent} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {cookies} from 'App/platform/cookies';
import {delay} from 'es-toolkit/promise/delay';
import {Platform} from 'react-native';
import {Api} from './Api';
import {ApiClientWrapped} from './ApiClientWrapped';
import type {ApiResponse} from './ApiResponse';
import {clients} from './clients';
import {connect} from './connect';
import {subscribeToFailures} from './recordResponse';
import {get} from './request';
import {startMockServer} from './testServer';

/**
 * One server serves all tests: they assign `site.reply` to choose its answer and read `requests`
 * to see what arrived. `requests` is taken out only once and tests read it from index 0, so they
 * rely on the same array being kept and being empty when a test starts.
 */
const site = startMockServer();
const {requests} = site;

// Puts back spied functions and replaced properties, such as `fetch`, `console.error` and
// `Platform.OS`. Values that a test assigns directly, such as `deviceConfig.majorSystemVersion`,
// aren't covered, so the test has to restore them itself.
afterEach(() => jest.restoreAllMocks());

describe('requests', () => {
  const {fields} = AppConfig;
  const captcha = {type: Constants.captchaType.y, token: 'seen'};
  // Compared as literal text, so the order counts, and so does the second `reserve`.
  const cartExpand =
    'volume_discount,wholesale,gifts_discount,not_enough,badges,cart_summary_blocks,reserve,groups,restrictions,item,reserve,item.wholesale,prices';
  const requestExpand =
    'jp_order_status,delivery_date_text,jp_order,qty,items_count,user,settlement,items,badges,order_delivery,delivery_total_cost';

  // Each row holds the method's name for the title, the request line without `/api/v3`, the call,
  // and the JSON body. A row without a body expects an empty one, even for a POST such as
  // `getCartNotices`.
  it.each<[string, request: string, () => Promise<unknown>, body?: unknown]>([
    ['getSession', 'GET /identify/', () => Api.getSession()],
    [
      'validateLogin',
      'POST /login-form/',
      () => Api.validateLogin('a@b.c', 'word', 'csrf', captcha),
      {
        entity: 'a@b.c',
        password: 'word',
        csrf: 'csrf',
        g_recaptcha_response: '',
        yandexCaptchaResponse: 'seen',
      },
    ],
    ['loginWithSocialNW', 'POST /oauth/', () => Api.loginWithSocialNW(2), {oauth_source_id: 2}],
    [
      'setIsMature',
      'PUT /user/5/',
      () => Api.setIsMature(5, true),
      {is_mature: 0, fields: fields.user},
    ],
    [
      'changeUserRequest',
      `PUT /user/5/?fields=${fields.user}`,
      () => Api.changeUserRequest(5, {name: 'Я'}),
      {name: 'Я'},
    ],
    [
      'signUp',
      `POST /user/?expand=oauth&fields=${fields.user}`,
      () => Api.signUp({email: 'a@b.c', cityId: 1, agreements: {isSubscribedNotification: true}}),
      {email: 'a@b.c', settlement_id: 1, is_subscribed_for_newsletter: 1},
    ],
    [
      'getCityByGeolocation',
      'GET /settlement/?hybrid_detected=1&coords=55.5,83&expand=is_detected,can_order_as_guest,country_name_en,min_order_sum_rur,min_order_sum',
      () => Api.getCityByGeolocation(55.5, 83),
    ],
    [
      'getFilterPages',
      `GET /filter-page/?base_url=/toys/&for_catalog=1&fields=${fields.fastFilters}`,
      () => Api.getFilterPages('/toys/'),
    ],
    [
      'getOffersForDetox',
      'GET /offers/?page=1&f={"type":["sale"]}',
      () => Api.getOffersForDetox('sale'),
    ],
    [
      'getItemReviews',
      `GET /item-comment/?per-page=20&item_id=7&page=1&expand=${fields.itemReview}&fields=${fields.itemReview}&user_force=1`,
      () => Api.getItemReviews(7),
    ],
    [
      'updateItemReview',
      'PUT /item-comment/3/?expand=item_comment_photos',
      () => Api.updateItemReview(3, 5, 'Да', true),
      {rating_id: 5, message: 'Да', is_anonymously: 1},
    ],
    [
      'addOrUpdateItemInCart',
      `POST /cart-item/?expand=${cartExpand}&currency=RUB&is_available=1&discount=1`,
      () => Api.addOrUpdateItemInCart(2, 7),
      {qty: 2, item_id: 7, cart_id: 'main'},
    ],
    ['removeItemsFromCart', 'DELETE /cart-item/5,6/', () => Api.removeItemsFromCart([5, 6])],
    ['getCartNotices', 'POST /cart-item/notices/', () => Api.getCartNotices()],
    [
      'changeCalculatedCartItem',
      'POST /cart-transfer/',
      () => Api.changeCalculatedCartItem(undefined, true),
      {cart_item_id: 'all', is_calculated: true},
    ],
    ['getDiscounts', 'GET /offers/3/?type=special-offer&for_cart=1', () => Api.getDiscounts(3)],
    [
      'removeWishCollection',
      'DELETE /wish-collection/4/?deleteFromWishItem=1',
      () => Api.removeWishCollection(4, true),
    ],
    [
      'removeItemsFromCollection',
      'DELETE /wish-collection-wish-item/4-8,9/',
      () => Api.removeItemsFromCollection(4, [8, 9]),
    ],
    // Payment by invoice has the id 0, which must be sent like any other id.
    [
      'getPinCode',
      'POST /order-pin-request/',
      () => Api.getPinCode('79120000001', Constants.paymentTypes.accounting),
      {contact_phone: '79120000001', payment_type_id: 0},
    ],
    [
      'createOrder with an address',
      'POST /order/?expand=payment_type&post_index=630&settlement_id=1',
      () => Api.createOrder({userDeliveryAddress: {postal_code: '630'}, settlementId: 1}),
      {userDeliveryAddress: {postal_code: '630'}, settlementId: 1},
    ],
    [
      'createOrder for items that are added to an earlier order',
      'POST /order/',
      () => Api.createOrder({re_ordering_id: 5}),
      {re_ordering_id: 5},
    ],
    [
      'getJPRequests',
      `GET /order/?page=1&per-page=20&sort=-created_at&jp_purchase_id=2&jp_order_status_id=8&is_jp_request_only=1&currency=RUB&expand=${requestExpand}`,
      () => Api.getJPRequests(1, undefined, 2, 'confirmed'),
    ],
    ['updateJPOrder', 'PUT /jp-order/6/', () => Api.updateJPOrder(6, undefined, ''), {comment: ''}],
  ])('Api.%s sends the expected URL and body', async (_, request, ...[call, body]) => {
    expect(await call()).toMatchObject({ok: true, status: 200});
    // Compares the whole list, so a method that sends a second request fails here too.
    expect(requests.map(entry => entry.request.replace('/api/v3', ''))).toEqual([request]);
    // An empty body is returned by `&&` as it is, because `JSON.parse('')` would throw. It then
    // equals the `''` that stands in for a missing `body` in the row.
    expect(requests[0]?.body && JSON.parse(requests[0].body)).toEqual(body ?? '');
  });

  // Unescaped, `../user/?a` would climb out of `/offer/` and start a query string. With `/` and
  // `?` escaped, the dots are harmless text inside one segment.
  it('slashes in an id are escaped in the request URL, so that the id stays one path segment', async () => {
    await Api.getOffer('../user/?a');
    expect(requests[0]?.url).toMatch(/^\/api\/v3\/offer\/..%2Fuser%2F%3Fa\?/);
  });

  // Version 16 gets lists as `list[]`, spaces as `+` and plain parentheses. Version 17 gets
  // numbered entries such as `list[0]`, spaces as `%20` and escaped parentheses. The nested object
  // is written as `deep[x]` in both.
  it.each([
    [16, 'list%5B%5D=%D0%B0+%D0%B1&list%5B%5D=(1)&deep%5Bx%5D=1'],
    [17, 'list%5B0%5D=%D0%B0%20%D0%B1&list%5B1%5D=%281%29&deep%5Bx%5D=1'],
  ])(
    'lists and objects in the query string are encoded as iOS %i requires',
    async (version, query) => {
      const {majorSystemVersion} = deviceConfig;
      deviceConfig.majorSystemVersion = version;
      // A client of its own, based at the root of the mock server, so the recorded URL is just
      // `/?` and the query, without `/api/v3`.
      const {read} = connect(new ApiClientWrapped({baseURL: site.url}), {
        read: () => get('/', {list: ['а б', '(1)'], deep: {x: 1}}),
      });
      await read();
      // Restored before the assertion, so that a failed expectation doesn't leave the wrong
      // version to later tests.
      deviceConfig.majorSystemVersion = majorSystemVersion;
      expect(requests[0]?.url).toBe(`/?${query}`);
    },
  );

  it("API requests contain the app's default headers", async () => {
    await Api.getSession();
    expect(requests[0]?.headers).toMatchObject({
      'user-agent': userAgent.default,
      referer: Constants.shortDomainName,
      accept: 'application/json',
      'cache-control': 'no-cache',
    });
  });
});

describe('uploads', () => {
  const photo = 'blob:photo';

  // Stands in for reading a local file: `blob:photo` has the content "pixels", and any other
  // address fails like a deleted file. Requests to the mock server don't pass through this fake,
  // or they would fail as well.
  beforeEach(() => {
    jest.spyOn(globalThis, 'fetch').mockImplementation(async url => {
      if (url !== photo) {
        throw new Error('No such file');
      }
      // Creates a new response for each call, because a response body can be read only once and
      // the issue report reads the same photo twice.
      return new Response('pixels');
    });
    // Read files as browsers do, because Node's forms need a Blob. On phones, forms take the file
    // object itself.
    jest
      .spyOn(require('App/platform/files/formFile'), 'readFormFile')
      .mockImplementation(jest.requireActual('App/platform/files/formFile.web').readFormFile);
  });

  it('a profile photo is uploaded as a multipart form, without a time limit', async () => {
    const response = await Api.changeUserPhoto(5, photo);
    // 0 means no limit, so a large photo on a slow network isn't cut off.
    expect(response.config?.timeout).toBe(0);
    // The form travels as a POST, and the override header tells the server to treat it as a PUT.
    expect(requests[0]).toMatchObject({
      request: 'POST /api/v3/user/5/?fields=photo_url',
      headers: {
        'content-type': expect.stringMatching(/^multipart\/form-data; ?boundary=/),
        'x-http-method-override': 'PUT',
      },
    });
    expect(requests[0]?.body).toMatch(
      /name="photo"; filename="image.jpeg"\r\nContent-Type: image\/jpeg\r\n\r\npixels\r\n/,
    );
  });

  it('an issue report sends all photos under the same field name and omits empty fields', async () => {
    await Api.sendIssueReport({
      email: 'a@b.c',
      photos: [
        {path: photo, name: 'one'},
        {path: photo, name: 'two'},
      ],
    });
    // The dot doesn't match line breaks, so each match is the rest of one header line and leaves
    // out the file's content. `filename=` also contains `name=`, but the greedy match has already
    // consumed it. The exact list shows that no empty field was sent.
    expect(requests[0]?.body.match(/name=.+/g)).toEqual([
      'name="email"',
      'name="photos[]"; filename="one.jpeg"',
      'name="photos[]"; filename="two.jpeg"',
    ]);
  });

  it('an upload that is cancelled while its file is being read sends no request', async () => {
    const controller = new AbortController();
    // Not awaited here, so that `abort` below runs while the file is still being read. Awaiting
    // the call first would let the upload finish.
    const response = Api.addPhotoToReview(1, {path: photo}, {signal: controller.signal});
    controller.abort();
    expect(await response).toMatchObject({ok: false, problem: 'CANCEL_ERROR'});
    expect(requests).toEqual([]);
  });

  it("if a photo's file no longer exists, the upload fails without a request", async () => {
    jest.spyOn(console, 'error').mockImplementation();
    // `blob:gone` isn't the known photo, so the fake `fetch` throws while the form is being built,
    // before there is anything to send.
    expect(await Api.addPhotoToReview(1, {path: 'blob:gone'})).toMatchObject({
      ok: false,
      problem: 'UNKNOWN_ERROR',
    });
    expect(requests).toEqual([]);
  });
});

describe('failed requests', () => {
  // Each row sets how the server answers and lists only the response fields that matter. The
  // truncated answer shows that status 200 alone isn't success: its JSON can't be parsed, so `ok`
  // is false.
  it.each<[string, typeof site.reply, object]>([
    [
      'a rejected form',
      response => response.writeHead(422).end('[{"field":"phone"}]'),
      {status: 422, problem: 'CLIENT_ERROR', data: [{field: 'phone'}]},
    ],
    [
      'a server error',
      response => response.writeHead(502).end('<html>Bad gateway</html>'),
      {status: 502, problem: 'SERVER_ERROR'},
    ],
    [
      'a truncated response',
      response => response.end('{"items": [{"id"'),
      {status: 200, problem: 'UNKNOWN_ERROR'},
    ],
    ['a lost connection', response => response.destroy(), {problem: 'CONNECTION_ERROR'}],
  ])(
    'after %s, an API method returns a response with a problem instead of throwing',
    async (_name, send, expected) => {
      site.reply = send;
      expect(await Api.getOffers()).toMatchObject({ok: false, ...expected});
    },
  );

  it('after a timeout, an API method returns the problem "TIMEOUT_ERROR"', async () => {
    // The server accepts the request but never answers, so only the client's limit of 50 ms can
    // end it.
    site.reply = () => {};
    expect(await Api.get('/slow/', {}, {timeout: 50})).toMatchObject({
      ok: false,
      problem: 'TIMEOUT_ERROR',
    });
  });

  // The elapsed time decides between the two problems: 60 ms is past a limit of 50, and 0 ms is
  // well within 5000. In the last row the limit 0 means "none", so it mustn't count as already
  // exceeded.
  it.each([
    {
      name: 'lost after the time limit counts as a timeout',
      timeout: 50,
      wait: 60,
      problem: 'TIMEOUT_ERROR',
    },
    {
      name: 'lost before the time limit counts as a network error',
      timeout: 5000,
      wait: 0,
      problem: 'NETWORK_ERROR',
    },
    {
      name: 'lost without a time limit counts as a network error',
      timeout: 0,
      wait: 0,
      problem: 'NETWORK_ERROR',
    },
  ])('on Android, a connection $name', async row => {
    jest.replaceProperty(Platform, 'OS', 'android');
    const {timeout, wait, problem} = row;
    // Replaces the network layer. The error is the same in all rows, so the result can depend only
    // on the limit and the time that passed.
    const adapter = async (config: object) => {
      await delay(wait);
      throw Object.assign(new Error('Network Error'), {config});
    };
    const client = new ApiClientWrapped({baseURL: site.url});
    // `timeout` and `adapter` come after the spread, so they take precedence over anything that
    // `get` sets.
    const request = {...get('/'), timeout, adapter};
    expect(await client.send(() => request)).toMatchObject({ok: false, problem});
  });

  it('after its request is cancelled, an API method returns the problem "CANCEL_ERROR"', async () => {
    const controller = new AbortController();
    // Cancels once the request has reached the server, so it is certainly in flight, unlike the
    // upload above, which is cancelled before it is sent.
    site.reply = () => controller.abort();
    expect(await Api.get('/slow/', {}, {signal: controller.signal})).toMatchObject({
      ok: false,
      problem: 'CANCEL_ERROR',
    });
  });

  it('if an API method or its response transform throws, the caller gets a response with a problem', async () => {
    jest.spyOn(console, 'error').mockImplementation();
    // Used in two places: as a response transform it throws after the answer has arrived, and as
    // an API method it throws before there is a request.
    const fail = () => {
      throw new Error('Broken');
    };
    const client = new ApiClientWrapped({baseURL: site.url, responseTransforms: [fail]});
    const {read, describeNothing} = connect(client, {
      read: () => get('/'),
      describeNothing: fail,
    });
    // The server did answer, so the response keeps status 200 although `ok` is false.
    // `describeNothing` never got that far, so no status is expected from it.
    expect(await read()).toMatchObject({ok: false, status: 200, problem: 'UNKNOWN_ERROR'});
    expect(await describeNothing()).toMatchObject({ok: false, problem: 'UNKNOWN_ERROR'});
  });

  it('failed requests are reported unless their status is 401 or 422, and the last one is saved without secrets', async () => {
    const failures: ApiResponse[] = [];
    const stop = subscribeToFailures(failure => failures.push(failure));
    // The order matters: 500 comes last, so it is the one expected in `lastErrorResponse` below.
    for (const status of [401, 404, 422, 500]) {
      site.reply = response => response.writeHead(status).end();
      await Api.get('/pay/?secret=abc');
    }
    // Unsubscribes before the assertions, so that a failed one doesn't leave the listener active
    // for other tests.
    stop();
    expect(failures.map(({status}) => status)).toEqual([404, 500]);
    expect(AppConfig.lastErrorResponse).toMatchObject({
      status: 500,
      problem: 'SERVER_ERROR',
      url: '/pay/?secret=***',
    });
  });
});

it('API requests follow redirects of the server', async () => {
  // `Location` starts with a slash, so it is resolved from the root of the host. The second
  // request is therefore `/new/`, without the API prefix.
  site.reply = (response, url) =>
    url.startsWith('/api/v3/old/')
      ? response.writeHead(302, {Location: '/new/'}).end()
      : response.end('{"id":1}');
  expect(await Api.get('/old/')).toMatchObject({ok: true, data: {id: 1}});
  expect(requests.map(({request}) => request)).toEqual(['GET /api/v3/old/', 'GET /new/']);
});

it('null lists, null list entries and null paging fields are removed from API responses', async () => {
  site.reply = response => response.end('{"items":null,"_meta":null,"name":null}');
  // `toStrictEqual` tells a missing key from one that is undefined, so this proves that `items`
  // and `_meta` are gone. `name` is neither a list nor a paging field, so its null stays.
  expect((await Api.getWishCollections()).data).toStrictEqual({name: null});
  site.reply = response => response.end('{"items":[null,{"id":1}]}');
  expect((await Api.getWishCollections()).data).toStrictEqual({items: [{id: 1}]});
  expect((await Api.getCart()).data).toMatchObject({meta: undefined});
  site.reply = response => response.end('{"items":[],"meta":{"badges":null,"totalCount":0}}');
  // Only null is removed from the paging data. A `totalCount` of 0 is a real value and must
  // survive, as must an empty list.
  expect((await Api.getWishItems()).data).toStrictEqual({items: [], meta: {totalCount: 0}});
});

it('an API method returns the headers of a response even if the response has no body', async () => {
  site.reply = response =>
    response.writeHead(204, {'Set-Cookie': 'ivu-uid=a', 'Tavimart-Ab-Segment': 'B'}).end();
  const response = await Api.getSession();
  // The server writes `Set-Cookie`, but the names are looked up in lower case.
  expect(response).toMatchObject({
    ok: true,
    headers: {'set-cookie': 'ivu-uid=a', 'tavimart-ab-segment': 'B'},
  });
  expect(response.data).toBeUndefined();
});

describe('URLs that the server puts into blocks', () => {
  const {read} = connect(clients.custom, {
    // The path is empty because the block supplies the complete URL as the base. Parameters must
    // join a query that is already there: `/own/?a=1` becomes `/own/?a=1&page=1`.
    read: (baseURL: string) => get('', {page: 1}, {baseURL}),
  });

  it("for URLs from server-driven blocks, only the marketplace's own hosts receive the app's headers", async () => {
    await read(`${site.url}/own/?a=1`);
    await read(`${site.url.replace('127.0.0.1', 'localhost')}/other/`);
    expect(requests.map(({request}) => request)).toEqual([
      'GET /own/?a=1&page=1',
      'GET /other/?page=1',
    ]);
    expect(requests[0]?.headers['x-tavi-mobile-app-version']).toBeDefined();
    expect(requests[1]?.headers['x-tavi-mobile-app-version']).toBeUndefined();
    expect(requests[1]?.headers['user-agent']).not.toBe(userAgent.default);
  });
});

it('an API path that starts with "//" is requested from the API, not from another host', async () => {
  // As a URL, `//localhost/evil/` would mean the host `localhost`. The leading slashes have to be
  // reduced to one before the path is joined to the API's address.
  await Api.get('//localhost/evil/');
  expect(requests.map(({request}) => request)).toEqual(['GET /api/v3/localhost/evil/']);
});

describe('developer settings', () => {
  // The settings belong to the shared `Api` and would otherwise stay on for the tests that follow.
  afterEach(() => {
    Api.setGetParameter(false);
    Api.setABSegment(false);
    Api.changeUserIp(false);
    Api.setNewHeader(false, 'X-Debug=a');
    Api.setVersion(false);
  });

  it('developer settings can add query parameters to all requests except those to the gateway', async () => {
    Api.setGetParameter(true, 'd=a=b');
    Api.setABSegment(true, 'B');
    Api.changeUserIp(true, '1.2.3.4');
    await Api.getSession();
    await Api.get('/page/', {id: 1});
    await Api.addItemToWishList(1);
    await Api.customPostRequest(`${site.url}/block?a=1`);
    await Api.getCartInfo();
    // The block's URL gets only the shared parameters and the gateway gets none, while `TAVI_IP`
    // goes just to the three API requests. `d=a=b` is split at its first "=", so the value `a=b`
    // stays whole.
    const shared = 'd=a=b&TAVI_AB_SEGMENT=B';
    const added = `TAVI_IP=1.2.3.4&${shared}`;
    expect(requests.map(({request}) => request.replace('/api/v3', ''))).toEqual([
      `GET /identify/?${added}`,
      `GET /page/?id=1&${added}`,
      `POST /wish-item/?${added}`,
      `POST /block?a=1&${shared}`,
      'GET /mapi/cart/v1/info',
    ]);
  });

  // The text is split at the first "=": `X-Debug=a=b` gives the name `X-Debug` and the value
  // `a=b`. In the last three rows the text is ignored, and the request must still succeed.
  it.each([
    ['a header with "=" in its value', 'X-Debug=a=b', {'x-debug': 'a=b'}],
    ['a header with its name as the value if no value is typed', 'flag', {flag: 'flag'}],
    ['no header if its name is missing', '=empty', {}],
    ['no header if its name contains spaces', 'not a name=1', {}],
    ['no header if its value contains Cyrillic letters', 'X-Debug=кириллица', {}],
  ])('the developer settings add %s', async (_name, text, expected) => {
    Api.setNewHeader(true, text);
    expect(await Api.getSession()).toMatchObject({ok: true});
    expect(requests[0]?.headers).toMatchObject(expected);
    Api.setNewHeader(false, text);
    await Api.getSession();
    const [changed, restored] = requests.map(({headers}) => Object.keys(headers));
    // The second request, sent with the setting off, shows which headers are there anyway, and
    // what remains is what the setting added. The rows that expect `{}` depend on this check,
    // because `toMatchObject({})` accepts any headers.
    expect(changed?.filter(name => !restored?.includes(name))).toEqual(Object.keys(expected));
  });

  it('turning off the developer settings restores the default request headers', async () => {
    Api.setVersion(true, '99.9');
    // Overrides a header that has a default, so turning it off must bring back `application/json`
    // and not merely delete the header.
    Api.setNewHeader(true, 'Accept=text/html');
    await Api.getSession();
    expect(requests[0]?.headers).toMatchObject({
      'x-tavi-mobile-app-version': '99.9',
      'user-agent': expect.stringContaining(' 99.9/'),
      accept: 'text/html',
    });
    Api.setVersion(false);
    Api.setNewHeader(false, 'Accept=text/html');
    await Api.getSession();
    // The version is read from the default user agent as the text between a space and a slash, for
    // example `99.9` from ` 99.9/`.
    expect(requests[1]?.headers).toMatchObject({
      'x-tavi-mobile-app-version': userAgent.default.match(/ (\S+)\//)?.[1],
      'user-agent': userAgent.default,
      accept: 'application/json',
    });
  });
});

describe('switching to another server', () => {
  // Points the clients back at the mock server, because the tests after this block still send
  // requests to it.
  afterEach(() => Api.setTestServer(site.url));

  it('with a test server, refund and gift requests never go to the production services', () => {
    const getClientUrl = (name: 'refund' | 'gift') => clients[name].getBaseURL();
    // Three cases that give no test address of their own: no list, the app's own list, and a blank
    // address. In each, both clients must fall back to paths on the test server.
    for (const services of [undefined, Constants.serviceList, [{name: 'gift', base_url: ' '}]]) {
      Api.setTestServer('https://test.local', services);
      expect(getClientUrl('refund')).toBe('https://test.local/sapi/refund/v1');
      expect(getClientUrl('gift')).toBe('https://test.local/api/v1');
    }
    // An address given for a service wins over the derived path, and the spaces around it are
    // trimmed.
    Api.setTestServer('https://test.local', [{name: 'refund', base_url: ' https://r.local '}]);
    expect(getClientUrl('refund')).toBe('https://r.local');
    // Without a list, the address set just before is dropped, so refunds use the path on the main
    // server again.
    Api.setTestServer(AppConfig.baseUrl);
    expect(getClientUrl('refund')).toBe(`${AppConfig.baseUrl}/sapi/refund/v1`);
  });

  it('if a test bench is selected as the server, the manifest loads from a separate test URL', () => {
    Api.setTestServer(Constants.domainNameTestben);
    // Only the manifest has a special address here. The gateway still follows the selected server.
    expect(clients.manifest.getBaseURL()).toBe(AppConfig.mApiManifestTest);
    expect(clients.gateway.getBaseURL()).toBe(`${Constants.domainNameTestben}/mapi`);
  });
});

it("setCookie sets or removes a cookie, and doesn't throw if that fails", async () => {
  const set = jest.spyOn(cookies, 'set');
  // Makes every removal fail. `setCookie` has to absorb the rejection, or the last awaited call
  // below would fail the test.
  const remove = jest.spyOn(cookies, 'remove').mockRejectedValue(new Error('No store'));
  await Api.setCookie(true, 'token=a=b', site.url);
  await Api.setCookie(true, 'is_mature', site.url);
  await Api.setCookie(false, 'is_mature=0', site.url);
  // Of the two calls that turn a cookie on, only the first sets one: `token=a=b` is split at the
  // first "=", while `is_mature` has no value and sets nothing.
  expect(set.mock.calls).toEqual([[site.url, {name: 'token', value: 'a=b'}]]);
  // Removal needs only the name, so the `=0` in `is_mature=0` is cut off.
  expect(remove.mock.calls).toEqual([[site.url, 'is_mature']]);
});
