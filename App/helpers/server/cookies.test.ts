import {cookies} from 'App/platform/cookies';
import {getCookie} from './cookies';

afterEach(() => jest.restoreAllMocks());

test('getCookie returns one or all cookies of the website, and returns an error instead of throwing it', async () => {
  const city = {name: 'city_id', value: '5'};
  const get = jest.spyOn(cookies, 'get').mockResolvedValue({city_id: city});
  expect(await getCookie('city_id')).toEqual(city);
  expect(await getCookie('other')).toBeUndefined();
  expect(await getCookie()).toEqual({city_id: city});

  const error = new Error('no store');
  get.mockRejectedValue(error);
  expect(await getCookie('city_id')).toBe(error);
});
