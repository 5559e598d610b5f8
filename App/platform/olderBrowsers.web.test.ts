test('browsers without `toReversed`, `toSpliced` and `with` get replacements that return the same results', () => {
  const change = () => {
    const list = [1, 2, 3, 4];
    const copies = [
      list.toReversed(),
      list.toSpliced(1, 2, 5),
      list.toSpliced(-1, 0, 6, 7),
      list.toSpliced(2),
      list.with(-1, 8),
    ];
    return {list, copies};
  };
  const expected = change();
  for (const name of ['toReversed', 'toSpliced', 'with']) {
    Reflect.deleteProperty(Array.prototype, name);
  }
  expect(change).toThrow();
  jest.isolateModules(() => require('./olderBrowsers.web'));
  expect(change()).toEqual(expected);
});
