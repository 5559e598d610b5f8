import type {TrademarkListItem} from 'App/api/records/trademark';
import {FText} from 'App/components/ui/text/FText';
import {FlashList} from 'App/platform/scrolling/lists';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {FlashListProps, FlashListRef} from '@shopify/flash-list';
import {range} from 'es-toolkit/math/range';
import type {RefObject} from 'react';
import {View} from 'react-native';
import type {TrademarkLine} from './arrangeLines';
import {TrademarkRow} from './TrademarkRow';
import {useOpenTrademark} from './useOpenTrademark';

type TrademarkLinesProps = Pick<
  FlashListProps<TrademarkLine>,
  'ListFooterComponent' | 'onEndReached' | 'onScroll'
> & {
  lines: TrademarkLine[];
  columns: number;
  /** Space at the top of the list, for example for a bar that covers it. */
  paddingTop?: number;
  listRef?: RefObject<FlashListRef<TrademarkLine> | null>;
};

export const TrademarkLines = ({lines, columns, paddingTop, ...props}: TrademarkLinesProps) => {
  const {listRef, ...list} = props;
  const openTrademark = useOpenTrademark();
  const styles = useStyles();

  const renderCell = (trademark: TrademarkListItem | undefined, index: number) => (
    // FlashList reuses its rows. The key resets a logo's state when its row gets another trademark.
    <View key={trademark?.id ?? `gap-${index}`} style={styles.cell}>
      {trademark && <TrademarkRow trademark={trademark} onPress={openTrademark} />}
    </View>
  );
  const renderLine = ({item: line}: {item: TrademarkLine}) =>
    'title' in line ? (
      <FText style={styles.title} accessibilityRole="header">
        {line.title}
      </FText>
    ) : (
      <View style={styles.line}>
        {/* The last line of a group may have empty cells. */}
        {range(columns).map(column => renderCell(line.trademarks[column], column))}
      </View>
    );

  return (
    <FlashList
      ref={listRef}
      data={lines}
      keyExtractor={(line, index) =>
        'title' in line ? line.title : `${index}-${line.trademarks[0]?.id}`
      }
      getItemType={line => ('title' in line ? 'title' : 'line')}
      renderItem={renderLine}
      onEndReachedThreshold={0.5}
      contentContainerStyle={{paddingTop, paddingBottom: 40}}
      showsVerticalScrollIndicator={false}
      testID="tradeMarksList"
      {...list}
    />
  );
};

const useStyles = themed(theme => ({
  title: {
    ...Fonts.type.bold20,
    paddingHorizontal: LAYOUT_INDENT,
    paddingVertical: 16,
    textAlign: 'center',
    color: theme.text,
  },
  line: {flexDirection: 'row', gap: 16, paddingHorizontal: LAYOUT_INDENT},
  cell: {flex: 1},
}));
