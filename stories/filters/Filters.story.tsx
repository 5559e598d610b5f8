/*
 * Stories for the filter modals and the `FilterName` control. The modal stories look a filter up
 * by key with `findFilter` and pass it straight in, while the toggle and range stories hand
 * control and filter to `StatefulFilter`. The default export puts `withFilteredList` around all of
 * them.
 */
import {FilterName} from 'App/components/filters/controls/FilterName';
import {FilterNameModal} from 'App/components/filters/FilterNameModal';
import {FilterValuesModal} from 'App/components/filters/FilterValuesModal';
import {View} from 'react-native';
import {noop} from '../helpers/action';
import {
  FilteredList,
  findFilter,
  LIST_ID,
  StatefulFilter,
  withFilteredList,
} from '../helpers/filterSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'Filters', decorators: withFilteredList} satisfies StoryFile;

const Values = ({filterKey, chosen}: {filterKey: string; chosen?: unknown}) => (
  <View style={{height: 620}}>
    <FilterValuesModal
      filter={findFilter(filterKey)}
      chosen={chosen}
      onDone={noop}
      onClose={noop}
    />
  </View>
);

export const AllFilters = () => (
  <FilteredList chosen={{trademark: [825], has_stock: true}}>
    <View style={{height: 700}}>
      <FilterNameModal listId={LIST_ID} />
    </View>
  </FilteredList>
);
/**
 * The same component under a second name is enough for a dark variant: the gallery shows names
 * that contain "Dark" in dark mode, and screenshots then take `AllFilters` only in light mode.
 */
export const AllFiltersDark = AllFilters;
export const Toggle = () => (
  <StatefulFilter Control={FilterName} filter={findFilter('has_markdown')} />
);
export const Range = () => <StatefulFilter Control={FilterName} filter={findFilter('price')} />;
export const RangeDark = Range;
export const ItemsList = () => <Values filterKey="items" />;
export const ColorList = () => <Values filterKey="json_ofz" chosen={['Зелёный']} />;
export const ColorListDark = ColorList;
export const TrademarkList = () => <Values filterKey="trademark" />;
export const LongList = () => <Values filterKey="material" />;
