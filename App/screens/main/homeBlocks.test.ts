import {getShownBlocks} from './homeBlocks';

test.each([
  ['a banner', {type: 'SingleBanner', data: {banner: {id: 1}}}, 1],
  ['goods', {type: 'RowProducts', data: {items: [{id: 1}]}}, 1],
  ['no goods', {type: 'RowProducts', data: {title: 'Хиты', items: []}}, 0],
  ['no data', {type: 'SingleBanner', data: null}, 0],
  ['the header', {type: 'SearchInput', data: {title: 'Дни подарков'}}, 0],
])('a block with %s', (_case, block, count) => {
  expect(getShownBlocks([block])).toHaveLength(count);
});

test('a type that has no view takes no room and is told', () => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  expect(getShownBlocks([{type: 'Hologram', data: {items: [{id: 1}]}}])).toEqual([]);
  expect(warn).toHaveBeenCalledWith(expect.stringContaining('Hologram'));
});
