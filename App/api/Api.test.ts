/** @jest-environment node */
import {createServer, type IncomingMessage, type ServerResponse} from 'node:http';
import type {AddressInfo} from 'node:net';
import {Api} from './Api';

type Seen = {request: string; headers: IncomingMessage['headers']; body: string};

let seen: Seen[] = [];
let answer: (response: ServerResponse) => void;
const answerJson = (data: unknown, status = 200) => {
  answer = response => {
    response.writeHead(status, {'Content-Type': 'application/json'}).end(JSON.stringify(data));
  };
};

const server = createServer(async (request, response) => {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk);
  seen.push({
    request: `${request.method} ${decodeURIComponent(request.url ?? '')}`,
    headers: request.headers,
    body: Buffer.concat(chunks).toString(),
  });
  answer(response);
});

beforeAll(async () => {
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  Api.setTestServer(`http://127.0.0.1:${(server.address() as AddressInfo).port}`);
});
afterAll(() => server.close());
beforeEach(() => {
  seen = [];
  answerJson({});
});

const CART_EXPAND =
  'volume_discount,wholesale,gifts_discount,not_enough,badges,cart_summary_blocks,reserve,groups,restrictions,item,reserve,item.wholesale,prices';

it.each<[string, () => Promise<unknown>, string, unknown?]>([
  [
    'addOrUpdateItemInCart',
    () => Api.addOrUpdateItemInCart(2, 7),
    `POST /api/v3/cart-item/?expand=${CART_EXPAND}&currency=RUB&is_available=1&discount=1`,
    {qty: 2, item_id: 7, cart_id: 'main'},
  ],
  ['removeItemsFromCart', () => Api.removeItemsFromCart([5, 6]), 'DELETE /api/v3/cart-item/5,6/'],
  [
    'changeCalculatedCartItem',
    () => Api.changeCalculatedCartItem(undefined, true),
    'POST /api/v3/cart-transfer/',
    {cart_item_id: 'all', is_calculated: true},
  ],
  ['getDiscounts', () => Api.getDiscounts(), 'GET /api/v3/offers/?for_cart=1'],
  [
    'getDiscounts of an offer',
    () => Api.getDiscounts(3),
    'GET /api/v3/offers/3/?type=special-offer&for_cart=1',
  ],
])('%s', async (_name, ...[call, request, body]) => {
  await call();
  expect(seen.map(({request}) => request)).toEqual([request]);
  expect(seen[0]?.body).toBe(body === undefined ? '' : JSON.stringify(body));
});

describe('a failure', () => {
  it.each<[string, (response: ServerResponse) => void, object]>([
    [
      'that the server explains',
      response => response.writeHead(422).end('[{"field":"phone"}]'),
      {status: 422, problem: 'CLIENT_ERROR', data: [{field: 'phone'}]},
    ],
    [
      'of a server that is down',
      response => response.writeHead(502).end('<html>Bad gateway</html>'),
      {status: 502, problem: 'SERVER_ERROR'},
    ],
    [
      'of an answer that breaks off',
      response => response.end('{"items": [{"id"'),
      {status: 200, problem: 'UNKNOWN_ERROR'},
    ],
    [
      'of the connection',
      response => response.destroy(),
      {status: undefined, problem: 'CONNECTION_ERROR'},
    ],
  ])('%s is a response', async (_name, reply, expected) => {
    answer = reply;
    expect(await Api.getDiscounts()).toMatchObject({ok: false, ...expected});
  });
});
