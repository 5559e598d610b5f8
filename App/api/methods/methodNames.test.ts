import {readdirSync} from 'node:fs';

test('no two tables of API methods contain the same method name, because one method would replace the other', () => {
  const files = readdirSync(__dirname, {recursive: true}) as string[];
  const names = files
    .filter(file => /^[^.]+\.ts$/.test(file))
    .flatMap(file => Object.values(require(`./${file}`)))
    .flatMap(methods => Object.keys(methods as object));
  expect(names.length).toBeGreaterThan(200);
  expect(names.filter((name, index) => names.indexOf(name) !== index)).toEqual([]);
});
