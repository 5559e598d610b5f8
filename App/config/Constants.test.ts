import {Constants} from './Constants';

test('lists of deliveries hold the ids that the server knows', () => {
  expect(Constants.homeDeliveries).toEqual([6, 24, 26, 3, 17, 45, 32, 40, 39, 8, 96]);
  expect(Constants.russianPostForeign).toEqual([47, 48]);
  expect(Constants.deliveryRecalculateType).toEqual([17, 40, 39, 45]);
  expect(Constants.jpRequestTabs.all.status.join(',')).toBe('1,2,4,5,7,8,9');
});

test('each action of the home screen names a route and its parameters', () => {
  expect(Constants.shortcuts.map(({userInfo}) => userInfo.url)).toEqual([
    'SearchContent|{}',
    'TabSearch|{"screen": "Search"}',
    'TabWish|{"screen": "WishList"}',
    'TabCart|{"screen": "Cart"}',
  ]);
});

test('nobody can change the shared empty values', () => {
  const list: string[] = Constants.array;
  const record: Record<string, string> = Constants.object;

  expect(() => list.push('item')).toThrow(TypeError);
  expect(() => Object.assign(record, {id: '1'})).toThrow(TypeError);
});
