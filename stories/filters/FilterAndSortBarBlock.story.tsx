/*
 * Renders the filter bar for blocks such as order history, which take their controls from an
 * `items` array. `Bar` keeps the chosen filters in local state, so selections feed back into the
 * component.
 */
import {FilterAndSortBarBlock} from 'App/components/filters/bar/FilterAndSortBarBlock';
import {Constants} from 'App/config/Constants';
import type {BlockFilters} from 'App/store/block';
import {type ComponentProps, useState} from 'react';
import {withFilteredList} from '../helpers/filterSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'FilterAndSortBarBlock', decorators: withFilteredList} satisfies StoryFile;

/**
 * Covers an option with a subtitle, a plain one and a disabled one.
 */
const groups = [
  {
    queryParam: 'status',
    title: 'Статус',
    items: [
      {label: 'Ждёт оплаты', value: 1, subtitle: '2 заказа'},
      {label: 'Получен', value: 2},
      {label: 'Отменён', value: 3, isEnabled: false},
    ],
  },
];

/**
 * A new choice replaces the whole `status` array: picking 1 turns `[2]` into `[1]`. On reset, the
 * filters handed to the callback become the state as they are.
 */
const Bar = ({items}: Pick<ComponentProps<typeof FilterAndSortBarBlock>, 'items'>) => {
  const [selectedFilters, setSelectedFilters] = useState<BlockFilters>({status: [2]});
  return (
    <FilterAndSortBarBlock
      items={items}
      sortType={Constants.sortType.orderHistory}
      selectedFilters={selectedFilters}
      onSetFilter={({value}) => setSelectedFilters({status: [value]})}
      onResetFilters={setSelectedFilters}
    />
  );
};

export const SortAndFilters = () => (
  <Bar
    items={[{type: 'sortList'}, {type: 'modalFilters', params: {title: 'Фильтры', items: groups}}]}
  />
);
export const SortAndFiltersDark = SortAndFilters;
/**
 * `selectedItem` is a literal 0, meaning 'За месяц', and does not follow the state in `Bar`.
 */
export const Picker = () => (
  <Bar
    items={[
      {
        type: 'picker',
        params: {
          title: 'Период',
          selectedItem: 0,
          items: ['За месяц', 'За год'].map((label, option) => ({option, label})),
        },
      },
    ]}
  />
);
