import type {ComparisonItem, ComparisonList} from 'App/api/records/item';
import {Switch} from 'App/components/ui/buttons/Switch';
import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {getComparisonData} from 'App/helpers/item/comparison';
import {LAYOUT_INDENT, STRETCHED_ASPECT_RATIO} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {compact} from 'es-toolkit/array/compact';
import {range} from 'es-toolkit/math/range';
import {useState} from 'react';
import {View} from 'react-native';
import {AddComparedItem} from './AddComparedItem';
import {CompareCharacteristics} from './CompareCharacteristics';
import {ComparedColumn} from './ComparedColumn';
import {ComparedNames, NAMES_HEIGHT} from './ComparedNames';
import {CARD_TOP, ComparisonItemCard} from './ComparisonItemCard';

type ComparisonTableProps = {
  items: readonly ComparisonItem[];
  categoryId: number;
  /** Undefined until the category is loaded. */
  category?: ComparisonList;
  onlyDifferences: boolean;
  onSwitch: (isOn: boolean) => void;
};

/** Minimum width of a column on tablets. Phones always have two columns. */
const TABLET_COLUMN = 200;

/**
 * Returns the items for the columns. If a chosen item was removed, the first item that no column
 * shows replaces it.
 */
export const getShownItems = <Entry extends {id: number}>(
  items: readonly Entry[],
  chosen: readonly (number | undefined)[],
): Entry[] => {
  const chosenItems = chosen.map(chosenId => items.find(({id}) => id === chosenId));
  const replacements = items.filter(item => !chosenItems.includes(item));
  return compact(chosenItems.map(item => item ?? replacements.shift()));
};

/**
 * Returns the items in the columns, and a function that puts another item into a column. A column
 * keeps its item when the item of another column changes or is removed.
 */
const useColumns = (items: readonly ComparisonItem[], maxColumns: number) => {
  /** Ids of the items, by column. Initially contains all items, even if there are fewer columns. */
  const [chosen, setChosen] = useState(() => items.map(({id}) => id));
  const columns = range(Math.min(maxColumns, items.length));
  const getShown = (ids: readonly number[]) => {
    // Undefined for a column without a chosen item, for example after an item was added.
    const idsInColumns = columns.map(column => ids[column]);
    return getShownItems(items, idsInColumns);
  };
  const showInColumn = (column: number, item?: ComparisonItem) => {
    if (item) {
      setChosen(current => {
        const changed = getShown(current).with(column, item);
        return changed.map(({id}) => id);
      });
    }
  };
  return {shown: getShown(chosen), showInColumn};
};

type CharacteristicsProps = Pick<ComparisonTableProps, 'onlyDifferences' | 'onSwitch'> & {
  shown: readonly ComparisonItem[];
  columnWidth: number;
};

/**
 * Characteristics of the items in the columns. A switch hides those in which the items don't
 * differ.
 */
const Characteristics = (props: CharacteristicsProps) => {
  const {shown, columnWidth, onlyDifferences, onSwitch} = props;
  const styles = useStyles();
  const canDiffer = shown.length > 1;
  const isFiltered = canDiffer && onlyDifferences;
  const sections = getComparisonData(shown, isFiltered);
  return (
    <>
      {canDiffer && (
        <View style={styles.differences}>
          <FText style={styles.title}>Только различия</FText>
          <Switch
            value={onlyDifferences}
            onValueChange={onSwitch}
            accessibilityLabel="Только различия"
          />
        </View>
      )}
      {sections.length ? (
        sections.map(section => (
          <CompareCharacteristics
            key={section.sectionName}
            section={section}
            columnWidth={columnWidth}
          />
        ))
      ) : (
        <FText style={styles.same}>
          {isFiltered ? 'Различий нет' : 'Характеристики не указаны'}
        </FText>
      )}
    </>
  );
};

/**
 * Items side by side, with their characteristics below. If there are more items than columns, each
 * column can be swiped to another item.
 */
export const ComparisonTable = (props: ComparisonTableProps) => {
  const {items, categoryId, category} = props;
  const {width} = useOrientation().screen;
  const styles = useStyles();
  const [arePhotosGone, setArePhotosGone] = useState(false);

  const maxColumns = deviceConfig.isTablet ? Math.max(2, Math.floor(width / TABLET_COLUMN)) : 2;
  const columnWidth = width / maxColumns;
  const {shown, showInColumn} = useColumns(items, maxColumns);
  const hasMore = items.length > maxColumns;
  const photoRatio = category?.isStretchedImages ? STRETCHED_ASPECT_RATIO : 1;
  /** Vertical position of the photos' lower edge. */
  const photoEnd = CARD_TOP + (columnWidth - 2 * LAYOUT_INDENT) / photoRatio;
  /** Part of the React keys, so that the carousels remount when an item is added or removed. */
  const itemsKey = items.map(({id}) => id).join();

  const renderCard = (item: ComparisonItem, column: number) => {
    const index = items.indexOf(item);
    return (
      <ComparisonItemCard
        key={item.id}
        item={item}
        index={index}
        count={items.length}
        categoryId={categoryId}
        isStretched={category?.isStretchedImages}
        testID={`comparisonItem-${index}-${column}`}
      />
    );
  };

  return (
    <View style={styles.page}>
      <ScrollPage
        scrollEventThrottle={16}
        // Show the header with the names only once it covers everything that is left of the photos.
        onScroll={({nativeEvent}) =>
          setArePhotosGone(nativeEvent.contentOffset.y > photoEnd - NAMES_HEIGHT)
        }
        testID="comparisonItemsScreen"
      >
        <View style={styles.columns}>
          {shown.map((item, column) => (
            <ComparedColumn
              // biome-ignore lint/suspicious/noArrayIndexKey: columns are identified by their position
              key={`${column} ${itemsKey}`}
              items={items}
              item={item}
              width={columnWidth}
              onSwipe={hasMore ? other => showInColumn(column, other) : undefined}
              renderItem={other => renderCard(other, column)}
              testID={`carousel-${column}`}
            />
          ))}
          {shown.length < maxColumns && (
            <AddComparedItem
              url={category?.url}
              isStretched={category?.isStretchedImages}
              width={columnWidth}
            />
          )}
        </View>
        <Characteristics
          shown={shown}
          columnWidth={columnWidth}
          onlyDifferences={props.onlyDifferences}
          onSwitch={props.onSwitch}
        />
      </ScrollPage>
      {arePhotosGone && (
        <ComparedNames
          key={itemsKey}
          items={items}
          shownItems={shown}
          columnWidth={columnWidth}
          onSwipe={hasMore ? showInColumn : undefined}
        />
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  page: {flex: 1},
  columns: {flexDirection: 'row'},
  differences: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    paddingVertical: 16,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: theme.isDarkMode ? Colors.white10 : Colors.grey8,
  },
  title: {...Fonts.type.bold16, color: theme.text},
  same: {...Fonts.type.base16, padding: 16, color: theme.text},
}));
