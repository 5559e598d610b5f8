import {readdirSync} from 'node:fs';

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
