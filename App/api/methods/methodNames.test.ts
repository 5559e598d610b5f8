import {readdirSync} from 'node:fs';

test('no two tables have a method with the same name, because the second would replace the first', () => {
  const files = readdirSync(__dirname, {recursive: true}) as string[];
  const names = files
    .filter(file => /^[^.]+\.ts$/.test(file))
    .flatMap(file => Object.values(require(`./${file}`)))
    .flatMap(methods => Object.keys(methods as object));
  expect(names.length).toBeGreaterThan(200);
  expect(names.filter((name, index) => names.indexOf(name) !== index)).toEqual([]);
});
