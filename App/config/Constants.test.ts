import {Constants} from './Constants';

test('the empty array and object in `Constants`, which many files share, are read-only', () => {
  const list: string[] = Constants.array;
  const record: Record<string, string> = Constants.object;

  expect(() => list.push('item')).toThrow(TypeError);
  expect(() => Object.assign(record, {id: '1'})).toThrow(TypeError);
});
