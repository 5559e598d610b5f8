import type {CatalogFilter, FilterValue} from 'App/api/records/filters';
import {useScrollResetOnSearch} from 'App/components/itemList/useScrollReset';
import {BooleanRow} from 'App/components/ui/buttons/BooleanRow';
import {SearchField} from 'App/components/ui/fields/SearchField';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {filterCondition, toChosenIds, toggleFilterId} from 'App/helpers/catalog/selectedFilters';
import {toText} from 'App/helpers/server/coerce';
import {normalizeText} from 'App/helpers/text/texts';
import {FlashList} from 'App/platform/scrolling/lists';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {partition} from 'es-toolkit/array/partition';
import {sumBy} from 'es-toolkit/math/sumBy';
import {useState} from 'react';
import {View} from 'react-native';
import {Color} from './controls/Color';

type Id = number | string;

type CheckboxProps = {
  id: Id;
  title: string;
  /** Number of items with this value. */
  subtitle?: number;
  /** Colour of the dot in front of the title. */
  color?: string;
  isChecked: boolean;
  isDisabled?: boolean;
  onCheckedChange: (id: Id) => void;
};

/** Value of a filter with a check mark, or with its number of items if it isn't selected. */
export const Checkbox = ({id, title, subtitle, color, ...props}: CheckboxProps) => {
  const styles = useStyles();
  return (
    <BooleanRow
      type="descriptionCheckmark"
      title={title}
      description={subtitle === undefined ? undefined : String(subtitle)}
      descriptionStyle={Fonts.type.base16}
      icon={color ? <Color color={color} /> : undefined}
      isChecked={props.isChecked}
      disabled={props.isDisabled}
      value={id}
      onCheckedChange={() => props.onCheckedChange(id)}
      style={styles.row}
      testID={`booleanRow-${id}`}
    />
  );
};

const OWN_BRANDS = 'ownBrands';
/** The row that selects all own brands appears only if there are more of them than this. */
const FEW_BRANDS = 2;

/** A value, the header of a group, or the check mark that selects all own brands. */
type Row = {value: FilterValue} | {header: string} | {ownBrands: FilterValue[]};

/**
 * Returns a row for each value that matches the search. In the brand filter, the marketplace's own
 * brands come first. If there are own and other brands, both groups have a header.
 */
const getRows = ({key, values = []}: CatalogFilter, search: string): Row[] => {
  const query = normalizeText(search.trim());
  const matches = values.filter(({name}) => normalizeText(toText(name)).includes(query));
  const [own, others] = partition(matches, ({is_exclusive}) => !!is_exclusive);
  const ownRows = own.map(value => ({value}));
  const otherRows = others.map(value => ({value}));
  const hasTwoGroups = key === 'trademark' && own.length > 0 && others.length > 0;
  if (!hasTwoGroups) {
    return [...ownRows, ...otherRows];
  }
  // "Все наши марки" selects only brands that have items.
  const ownBrands = own.filter(({count}) => count);
  const hasSelectAll = ownBrands.length > FEW_BRANDS && !query;
  const selectAllRows = hasSelectAll ? [{ownBrands}] : [];
  return [{header: 'Наши'}, ...selectAllRows, ...ownRows, {header: 'Другие'}, ...otherRows];
};

const getKey = (row: Row) => {
  if ('header' in row) {
    return row.header;
  }
  return 'value' in row ? String(row.value.id) : OWN_BRANDS;
};

type FiltersProps = {
  filter: CatalogFilter;
  selectedFilters: unknown;
  onChange: (chosen: Id[]) => void;
};

/** Adds all `ids` to the selection, or removes them if they are all selected already. */
const toggleAll = (chosen: Id[], ids: Id[]) => {
  const missing = ids.filter(id => !filterCondition(chosen, id));
  return missing.length > 0
    ? [...chosen, ...missing]
    : chosen.filter(id => !filterCondition(ids, id));
};

type FilterRowProps = {
  row: Row;
  chosen: Id[];
  onChange: (chosen: Id[]) => void;
};

const FilterRow = ({row, chosen, onChange}: FilterRowProps) => {
  const styles = useStyles();
  const isChosen = (id: Id) => filterCondition(chosen, id);
  if ('header' in row) {
    return (
      <FText style={styles.header} accessibilityRole="header">
        {row.header}
      </FText>
    );
  }
  if ('ownBrands' in row) {
    const ids = row.ownBrands.flatMap(({id}) => id ?? []);
    return (
      <Checkbox
        id={OWN_BRANDS}
        title="Все наши марки"
        subtitle={sumBy(row.ownBrands, ({count = 0}) => count)}
        isChecked={ids.every(isChosen)}
        onCheckedChange={() => onChange(toggleAll(chosen, ids))}
      />
    );
  }
  const {id = '', name, count = 0, option_color, selectable} = row.value;
  return (
    <Checkbox
      id={id}
      title={toText(name)}
      subtitle={count}
      color={option_color}
      isChecked={isChosen(id)}
      isDisabled={!selectable && !isChosen(id)}
      onCheckedChange={() => onChange(toggleFilterId(chosen, id))}
    />
  );
};

/** List of a filter's values. Long lists have a search field. */
export const Filters = ({filter, selectedFilters, onChange}: FiltersProps) => {
  const styles = useStyles();
  const [search, setSearch] = useState('');
  const list = useScrollResetOnSearch<Row>(search);
  const chosen = toChosenIds(selectedFilters);
  const isBig = (filter.values?.length ?? 0) >= Constants.bigFiltersListSize;
  const rows = getRows(filter, search);
  const renderRow = (row: Row) => <FilterRow row={row} chosen={chosen} onChange={onChange} />;
  const emptyMessage = (
    <FText style={styles.empty} testID="noMatches">
      Совпадений не найдено
    </FText>
  );
  if (!isBig) {
    return (
      <SheetScrollView>
        {rows.length
          ? rows.map(row => <View key={getKey(row)}>{renderRow(row)}</View>)
          : emptyMessage}
      </SheetScrollView>
    );
  }
  return (
    <View style={styles.big}>
      <View style={styles.search}>
        <SearchField
          value={search}
          placeholder="Поиск"
          withLens
          onChangeText={setSearch}
          onClear={search ? () => setSearch('') : undefined}
          testID="filtersInput"
        />
      </View>
      <FlashList
        ref={list}
        data={rows}
        keyExtractor={getKey}
        renderItem={({item}) => renderRow(item)}
        extraData={chosen}
        ListEmptyComponent={emptyMessage}
        keyboardDismissMode="on-drag"
      />
    </View>
  );
};

const useStyles = themed(theme => ({
  big: {flex: 1},
  search: {flexDirection: 'row', paddingHorizontal: LAYOUT_INDENT, paddingBottom: 8},
  row: {paddingHorizontal: LAYOUT_INDENT},
  header: {
    ...Fonts.type.bold14,
    color: theme.textMuted,
    paddingHorizontal: LAYOUT_INDENT,
    paddingTop: 16,
    paddingBottom: 4,
  },
  empty: {
    ...Fonts.type.base14,
    color: theme.textMuted,
    textAlign: 'center',
    padding: LAYOUT_INDENT,
  },
}));
