import type {Api} from 'App/api/Api';
import {patiently} from './patiently';
import {answer, lose, refuse} from './testStore';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  {
    name: 'getCart',
    what: 'a short gap is waited out',
    method: answer({}).mockImplementationOnce(lose()),
    ok: true,
    times: 2,
  },
  {name: 'getCart', what: 'a longer one is told', method: lose(), ok: false, times: 3},
  {name: 'getCart', what: 'a refusal is told at once', method: refuse(), ok: false, times: 1},
  {name: 'createOrder', what: 'an order is sent once', method: lose(), ok: false, times: 1},
  {name: 'getPinCode', what: 'so is a code', method: lose(), ok: false, times: 1},
])('$what ($name)', async ({name, method, ok, times}) => {
  const api = patiently({[name]: method} as unknown as Api) as unknown as Record<
    string,
    typeof method
  >;
  const response = api[name]?.();
  await jest.advanceTimersByTimeAsync(5000);
  expect(await response).toMatchObject({ok});
  expect(method).toHaveBeenCalledTimes(times);
});
