import {getBreadcrumbs, getTextCopyCharacteristics, needUpdateItemsDelivery} from './items';

it('the copied text of item characteristics has a line for each characteristic', () => {
  const values = [{value: 'красный'}, {value: 'синий'}];
  expect(
    getTextCopyCharacteristics([
      {label: 'Цвет', values},
      {label: 'Вес', values: []},
    ]),
  ).toBe('Цвет: красный,синий\nВес: ');
});

it('the breadcrumbs of a category end with the category and its siblings, and an unknown category has none', () => {
  const [root, sibling, category] = [1, 2, 3].map(id => ({id, level: id === 1 ? 1 : 2}));
  const chains = {5: [{id: 9, level: 1}], 6: [root, sibling, category]} as Parameters<
    typeof getBreadcrumbs
  >[0];
  expect(getBreadcrumbs(chains, 3)).toEqual({items: [root, category, sibling], category});
  expect(getBreadcrumbs(chains, 4)).toEqual({});
});

it('the delivery dates of a list must be loaded if one of them is missing or stale', () => {
  expect(needUpdateItemsDelivery({list: {7: {}}}, [7], 'list')).toBe(false);
  expect(needUpdateItemsDelivery({list: {7: {}}}, [7, 8], 'list')).toBe(true);
  expect(needUpdateItemsDelivery({list: {7: {isStale: true}}}, [7], 'list')).toBe(true);
  expect(needUpdateItemsDelivery({}, [], 'list')).toBe(true);
});
