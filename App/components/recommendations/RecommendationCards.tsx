import type {Item} from 'App/api/records/item';
import {withViewPortHOC} from 'App/components/ui/carousel/withViewPortHOC';
import {Constants} from 'App/config/Constants';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {chunk} from 'es-toolkit/array/chunk';
import {useDeferredValue, useMemo} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {RecommendationCard, type RecommendationCardProps} from './RecommendationCard';

type RecommendationCardsProps = Omit<RecommendationCardProps, 'item' | 'index'> & {
  data: readonly Item[];
  /** Three columns on phones too. */
  isTrippleColumns?: boolean;
  /** Called once, when the first cards come into sight. */
  sendIvu?: () => void;
  style?: StyleProp<ViewStyle>;
};

const WatchedRow = withViewPortHOC(View);
/** More than a screen shows. */
const FIRST_ROWS = 3;

/** A grid of recommended goods. It lies in a page that scrolls. */
export const RecommendationCards = (props: RecommendationCardsProps) => {
  const {data, isTrippleColumns, sendIvu, style, ...card} = props;
  const {screen} = useOrientation();
  const columns = isTrippleColumns ? 3 : Constants.columnsCards;
  const rows = useMemo(() => chunk(data, columns), [data, columns]);
  // The page appears with the first cards; the others follow when there is time.
  const drawnRows = useDeferredValue(rows, rows.slice(0, FIRST_ROWS));

  return (
    <View
      style={[
        styles.grid,
        card.isWishList && styles.wishGrid,
        ApplicationStyles.layoutPadding,
        style,
      ]}
    >
      {drawnRows.map((items, row) => {
        const cards = Array.from({length: columns}, (_, column) => {
          const item = items[column];
          const index = row * columns + column;
          return item ? (
            <RecommendationCard key={index} item={item} index={index} {...card} />
          ) : (
            <View key={index} style={styles.gap} />
          );
        });
        const key = `row ${row}`;
        return row === 0 && sendIvu ? (
          <WatchedRow key={key} style={styles.row} screen={screen} onChangeVisible={sendIvu}>
            {cards}
          </WatchedRow>
        ) : (
          <View key={key} style={styles.row}>
            {cards}
          </View>
        );
      })}
    </View>
  );
};

const styles = StyleSheet.create({
  grid: {rowGap: 24, marginBottom: 48},
  wishGrid: {marginBottom: 16},
  row: {flexDirection: 'row', columnGap: 16},
  gap: {flex: 1},
});
