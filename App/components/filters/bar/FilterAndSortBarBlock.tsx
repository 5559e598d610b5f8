import type {ServerStyle} from 'App/api/records/block';
import {type ModalFilterGroup, ModalFilters} from 'App/components/filters/ModalFilters';
import {Filters} from 'App/components/icons/lists';
import {Dot} from 'App/components/icons/signs';
import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {Picker, type PickerHandle} from 'App/components/ui/pickers/Picker';
import {FText} from 'App/components/ui/text/FText';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {toList, toRecords} from 'App/helpers/server/coerce';
import {described} from 'App/platform/described';
import type {BlockFilters} from 'App/store/block';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {useRef, useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {FilterButton} from './FilterButton';
import {SortList} from './SortList';

/** Props from the list around the bar. Undefined if the bar isn't part of a list. */
type HostProps = {
  sortType?: string;
  selectedFilters?: BlockFilters;
  onSortChange?: (sort: string) => void;
  onSetFilter?: (choice: {type: string; value: BlockFilters[string][number]}) => void;
  onResetFilters?: (selection: BlockFilters) => void;
  onFilterApply?: () => void;
  /** Set if there is another block above the bar. Then the bar has no border. */
  withOverHeader?: boolean;
};

type PickerParams = {
  title?: string;
  items?: {option: number; label: string}[];
  /** Replaces the label of the selected option. */
  label?: string;
  selectedItem?: number;
  iconUri?: string;
  iconUriDark?: string;
};

type FilterBarItem =
  | {type: 'filters'; params?: {itemListID?: number | string}}
  | {type: 'sortList'; params?: {activeSort?: string}}
  | {type: 'picker'; params?: PickerParams}
  | {type: 'modalFilters'; params?: {title?: string; items?: ModalFilterGroup[]}};

type FilterAndSortBarBlockProps = HostProps & {
  items?: FilterBarItem[];
  blockStyle?: ServerStyle;
  onSubmitPicker?: (option: number) => void;
};

const PickerItem = ({
  params = {},
  onSubmit,
}: {
  params?: PickerParams;
  onSubmit?: (option: number) => void;
}) => {
  const {title, label, iconUri, iconUriDark} = params;
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const picker = useRef<PickerHandle>(null);
  const [selected, setSelected] = useState(params.selectedItem);
  const items = toList(params.items);
  const icon = (isDarkMode && iconUriDark) || iconUri;
  const selectedLabel = label ?? items.find(({option}) => option === selected)?.label;
  const choose = (option: number) => {
    setSelected(option);
    onSubmit?.(option);
  };
  return (
    <>
      <TouchableOpacity
        style={fixed.picker}
        hitSlop={Metrics.hitSlopCloseButton}
        onPress={() => picker.current?.show()}
        accessibilityRole="button"
        accessibilityLabel={title}
        {...described(selectedLabel)}
      >
        {!!icon && <CustomSvgUri uri={toAbsoluteLink(icon)} width={24} height={24} />}
        <FText style={styles.label} numberOfLines={1}>
          {selectedLabel}
        </FText>
      </TouchableOpacity>
      <Picker
        ref={picker}
        title={title}
        items={items}
        selectedOption={selected}
        onSubmit={choose}
      />
    </>
  );
};

/** Button that opens a sheet with filters. A dot shows that some are selected. */
const ModalFiltersItem = ({
  params,
  ...host
}: HostProps & {params?: {title?: string; items?: ModalFilterGroup[]}}) => {
  const theme = useTheme();
  const [isOpen, setIsOpen] = useState(false);
  const isFiltered = Object.values(host.selectedFilters ?? {}).some(values => values.length > 0);
  return (
    <>
      <TouchableOpacity
        hitSlop={Metrics.hitSlopCloseButton}
        onPress={() => setIsOpen(true)}
        accessibilityRole="button"
        accessibilityLabel="Показать фильтры"
      >
        <Filters color={theme.text} />
        {isFiltered && <Dot style={fixed.dot} />}
      </TouchableOpacity>
      {isOpen && (
        <ModalFilters
          title={params?.title}
          items={params?.items}
          selectedFilters={host.selectedFilters}
          setFilter={host.onSetFilter}
          resetFilters={host.onResetFilters}
          onSubmit={() => host.onFilterApply?.()}
          onClose={() => setIsOpen(false)}
        />
      )}
    </>
  );
};

/** Sort order and filters that the server defines for one of its lists. */
export const FilterAndSortBarBlock = (props: FilterAndSortBarBlockProps) => {
  const {sortType = '', withOverHeader, blockStyle} = props;
  const styles = useStyles();
  const items = (toRecords(props.items) ?? []) as FilterBarItem[];

  const renderItem = (item: FilterBarItem) => {
    switch (item.type) {
      case 'filters':
        return <FilterButton listId={String(item.params?.itemListID)} />;
      case 'sortList':
        return (
          <SortList
            sortType={sortType}
            activeSort={item.params?.activeSort}
            onSortSelected={props.onSortChange}
          />
        );
      case 'picker':
        return <PickerItem params={item.params} onSubmit={props.onSubmitPicker} />;
      case 'modalFilters':
        return <ModalFiltersItem {...props} params={item.params} />;
      default:
        return null;
    }
  };
  return items.length ? (
    <View
      style={[styles.bar, withOverHeader && fixed.borderless, getTransformBlockStyle(blockStyle)]}
      testID="filterAndSortBar"
    >
      {items.map((item, index) => (
        // `type` is unique, because a bar has only one item of each type.
        <View key={item.type} style={index > 0 && fixed.end}>
          {renderItem(item)}
        </View>
      ))}
    </View>
  ) : null;
};

const useStyles = themed(theme => ({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    minHeight: 48,
    paddingHorizontal: LAYOUT_INDENT,
    borderBottomWidth: 1,
    borderBottomColor: theme.divider,
    backgroundColor: theme.background,
  },
  label: {...Fonts.type.bold14, flexShrink: 1, color: theme.text},
}));

const fixed = StyleSheet.create({
  borderless: {borderBottomWidth: 0},
  end: {marginLeft: 'auto'},
  picker: {flexDirection: 'row', alignItems: 'center', gap: 8},
  dot: {position: 'absolute', top: -2, right: -2},
});
