import {getBreadcrumbs, getTextCopyCharacteristics, needUpdateItemsDelivery} from './items';

it('copies each characteristic as a separate line', () => {
  const values = [{value: 'красный'}, {value: 'синий'}];
  expect(
    getTextCopyCharacteristics([
      {label: 'Цвет', values},
      {label: 'Вес', values: []},
    ]),
  ).toBe('Цвет: красный,синий\nВес: ');
});

it('lists the siblings of a category after the category', () => {
  const [root, sibling, category] = [1, 2, 3].map(id => ({id, level: id === 1 ? 1 : 2}));
  const chains = {5: [{id: 9, level: 1}], 6: [root, sibling, category]} as Parameters<
    typeof getBreadcrumbs
  >[0];
  expect(getBreadcrumbs(chains, 3)).toEqual({items: [root, category, sibling], category});
  expect(getBreadcrumbs(chains, 4)).toEqual({});
});

it('recognises missing and stale delivery dates', () => {
  expect(needUpdateItemsDelivery({list: {7: {}}}, [7], 'list')).toBe(false);
  expect(needUpdateItemsDelivery({list: {7: {}}}, [7, 8], 'list')).toBe(true);
  expect(needUpdateItemsDelivery({list: {7: {isStale: true}}}, [7], 'list')).toBe(true);
  expect(needUpdateItemsDelivery({}, [], 'list')).toBe(true);
});
