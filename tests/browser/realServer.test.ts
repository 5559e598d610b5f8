import {readdirSync, readFileSync} from 'node:fs';
import {createServer} from 'node:http';
import type {AddressInfo} from 'node:net';
import {join} from 'node:path';
import {openApp, realDist} from './openApp';

const {SECRETS} = require('../../scripts/builtApp');

const ITEM = {id: 5, sid: 50, name: 'Чайник', price: 990, img: null, title: null};

/**
 * Starts a server with one item. In its responses, only the required fields have values. Others are
 * null or missing.
 */
const startShop = async () => {
  let qty = 0;
  const requests: string[] = [];
  const getCart = () => ({
    _cart: {
      items_count: qty ? 1 : 0,
      units_count: qty,
      total_items_count: qty ? 1 : 0,
      sum: qty * 990,
    },
    _meta: {currentPage: 1, pageCount: 1, perPage: 20, totalCount: qty ? 1 : 0, badges: null},
    items: qty
      ? [{id: 500, item_id: 5, item_sid: 50, qty, price: 990, is_calculated_cart: true, item: ITEM}]
      : [],
  });
  const answers: Record<string, (body: {qty?: number}) => unknown> = {
    'GET /mapi/product-list/v1/items': () => ({items: [ITEM], meta: {totalCount: 1, badges: null}}),
    'GET /mapi/goods/v1/items-status': () => ({
      items: [
        {
          id: 5,
          sid: 50,
          is_enough: true,
          is_available_in_settlement: true,
          cart_item: qty ? {id: 500, qty} : null,
        },
      ],
    }),
    'GET /mapi/cart/v1/info': () => ({itemsCount: qty ? 1 : 0, sum: qty * 990}),
    'GET /api/v3/cart-item/': getCart,
    'POST /api/v3/cart-item/': body => {
      qty = body.qty ?? 0;
      const {items, ...summary} = getCart();
      return {...summary, ...items[0]};
    },
  };
  const server = createServer(async (request, response) => {
    const chunks: Buffer[] = [];
    for await (const chunk of request) {
      chunks.push(chunk);
    }
    const {pathname} = new URL(request.url ?? '', 'http://localhost');
    const name = `${request.method} ${pathname}`;
    requests.push(name);
    const body = Buffer.concat(chunks).toString();
    response.setHeader('Content-Type', 'application/json');
    response.end(JSON.stringify(answers[name]?.(body ? JSON.parse(body) : {}) ?? null));
  });
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  server.unref();
  return {url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`, requests};
};

test('with a real server, a user adds an item to the cart and finds it there after a reload', async () => {
  const shop = await startShop();
  const {page, errors} = await openApp({server: shop.url, address: '/home/Category?categoryId=1'});
  await page.getByText('В корзину').tap();
  await page.getByTestId('tabCart-badge').getByText('1').waitFor();
  await page.getByTestId('TabCart').tap();
  // The first request must start the session. Otherwise each request would start its own, and the
  // item might end up in the cart of another session.
  expect(shop.requests[0]).toBe('GET /api/v3/identify/');
  const row = page.getByTestId('itemRowBlock-0').getByText('Чайник');
  await row.waitFor();
  await page.reload();
  await row.waitFor();
  expect(errors).toEqual([]);
});

test('the JavaScript for browsers contains no secret settings', () => {
  const files = readdirSync(realDist, {encoding: 'utf8', recursive: true});
  const scripts = files.filter(name => name.endsWith('.js'));
  const holders = scripts.filter(name => {
    const source = readFileSync(join(realDist, name), 'utf8');
    return SECRETS.some((secret: string) => source.includes(secret));
  });
  expect(scripts.length).toBeGreaterThan(50);
  expect(holders).toEqual([]);
});
