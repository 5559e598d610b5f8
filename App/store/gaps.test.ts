import {readdirSync} from 'node:fs';
import {stopUnanswered} from './unansweredRequests';

/** Every creator of every slice, once, though a slice's list may hold those of its parts. */
const findCreators = () => {
  const files = (readdirSync(__dirname, {recursive: true}) as string[]).filter(file =>
    /^[^.]+\.ts$/.test(file),
  );
  const records = files.flatMap(file =>
    Object.entries(require(`./${file}`))
      .filter(([name]) => name.endsWith('Actions'))
      .map(([, creators]) => creators as Record<string, {type: string}>),
  );
  return [...new Set(records.flatMap(creators => Object.values(creators)))];
};

test('no two slices make the same action type', () => {
  const types = findCreators().map(({type}) => type);
  expect(types.length).toBeGreaterThan(400);
  expect(types.filter((type, index) => types.indexOf(type) !== index)).toEqual([]);
});

test.each([
  {type: 'CART_REQUEST', reaches: true},
  {type: 'PROFILE_DATA_REQUEST', reaches: false},
  {type: 'GET_SHOP_OF_TOMORROW', reaches: false},
  {type: 'GET_CITY_SUCCESS', reaches: true},
  {type: 'REQUEST_PHONES_FAILED', reaches: true},
  {type: 'SET_CITY_ID', reaches: true},
])('$type, of which CART_REQUEST has a worker, reaches the slices: $reaches', ({type, reaches}) => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const next = jest.fn();
  const dispatch = stopUnanswered(['CART_REQUEST'])({} as never)(next);
  dispatch({type});
  dispatch({type});
  expect(next).toHaveBeenCalledTimes(reaches ? 2 : 0);
  expect(warn).toHaveBeenCalledTimes(reaches ? 0 : 1);
  warn.mockRestore();
});
