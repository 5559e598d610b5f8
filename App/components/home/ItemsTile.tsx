import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {ActiveRoute} from 'App/helpers/navigationState';
import {getInstance} from 'App/navigation/navigationHandle';
import {isConnectedSelector} from 'App/store/stuff';
import {wishActions} from 'App/store/wish';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {memo, useCallback, useDeferredValue} from 'react';
import {StyleSheet, View} from 'react-native';
import {Heading, SeeAll, useHasRowHeadings} from './Heading';
import {Tile} from './Tile';
import {useFreshStatuses} from './useFreshStatuses';

type ItemsTileProps = {
  item: {items?: Item[]; title?: string | {label?: string}; moreUrl?: string};
  /** The block's id. */
  tilesId?: number | string;
  /** How the block's recommendations are reported. */
  algo?: string;
  /** Where the delivery dates are kept. */
  listId?: string;
  route?: ActiveRoute;
  isDarkMode?: boolean;
  /** Photos are higher than wide. */
  isStretched?: boolean;
  isMainScreen?: boolean;
};

const COLUMNS = deviceConfig.isTablet ? 3 : 2;
const COLUMN = {width: `${100 / COLUMNS}%`} as const;
const GAP = 16;

const Grid = ({items, ...props}: ItemsTileProps & {items: Item[]}) => {
  const {item, tilesId, algo, route, isStretched} = props;
  const {moreUrl, title} = item;
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const isConnected = useAppSelector(isConnectedSelector);
  const hasRowHeadings = useHasRowHeadings() && !!props.isMainScreen;
  useFreshStatuses(items, props.listId);
  // The first row is seen at once; the browser or phone draws the others when nothing else is urgent.
  const drawn = useDeferredValue(items, items.slice(0, COLUMNS));

  const reportAll = (url: string) => IvuAnalytics.buttonClick('click', url, route);
  const openItem = useCallback(
    (position: number, itemId: number, itemSid?: number) => {
      if (itemSid) {
        IvuAnalytics.rsClick(algo, itemSid, position, undefined, route);
      }
      getInstance()?.push('ItemView', {itemId, itemSid, pageType: 'item'});
    },
    [algo, route],
  );
  const toggleWish = useCallback(
    (wished: Item) => {
      dispatch(wishActions.addOrRemoveItemRequest({item: wished, algo}));
    },
    [dispatch, algo],
  );

  return (
    <View testID="mainBlock">
      <Heading
        title={typeof title === 'object' ? title.label : title}
        moreUrl={moreUrl}
        isRow={hasRowHeadings}
        onOpenMore={reportAll}
        testID={`tilesTitle-${tilesId}`}
      />
      <View style={styles.grid}>
        {drawn.map((good, index) => (
          <View key={good.id} style={[styles.cell, COLUMN]}>
            <Tile
              item={good}
              index={index}
              testID={`${tilesId}-${index}`}
              onPress={openItem}
              onWishPress={toggleWish}
              {...{route, algo, isStretched, isDarkMode, isConnected}}
            />
          </View>
        ))}
      </View>
      {!hasRowHeadings && <SeeAll url={moreUrl} onOpen={reportAll} />}
    </View>
  );
};

/** A block of goods on the home page and on the pages of categories and brands. */
export const ItemsTile = memo((props: ItemsTileProps) => {
  const {items} = props.item;
  return items?.length ? <Grid {...props} items={items} /> : null;
});

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    marginHorizontal: LAYOUT_INDENT - GAP / 2,
    rowGap: 24,
  },
  cell: {paddingHorizontal: GAP / 2},
});
