import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import type {SearchRecommendation} from 'App/api/records/search';
import type {SearchHistoryEntry} from 'App/api/records/user';
import {Cross, Search} from 'App/components/icons';
import {ClockIcon} from 'App/components/icons/signs';
import {PureItemList} from 'App/components/itemList/PureItemList';
import {toItemListData} from 'App/components/itemList/toItemListData';
import {useIsCurrencyKnown} from 'App/components/items/CurrencySignProvider';
import {Row} from 'App/components/ui/layout/Row';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {PressOriginProvider, usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {getDialogAction} from 'App/platform/dialogs';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useEffectEvent} from 'react';
import {Keyboard, TouchableOpacity, View} from 'react-native';

type SearchHistoryProps = {
  searchHistory: readonly SearchHistoryEntry[];
  searchRecommendations?: readonly SearchRecommendation[];
  /** Whether the recommendations are stale, for example while newer ones load. */
  isStale?: boolean;
  /** Removes an entry, or the whole history if `index` is undefined. */
  clearHistory: (index?: number) => void;
  onPress: (entry: SearchHistoryEntry) => void;
  onRefresh?: () => void;
};

/** Maximum number of lines for earlier and suggested searches together. */
const MAX_LINES = 10;
const {algo} = Constants.recommendationTypes.searchContent;

const KINDS: Partial<Record<SearchHistoryEntry['type'], string>> = {
  category: 'В категориях',
  trademark: 'В торговых марках',
};

const useSeenReport = (sids: (number | string)[]) => {
  const {route} = usePressOrigin();
  const hasItems = sids.length > 0;
  const report = useEffectEvent(() => {
    if (hasItems) {
      IvuAnalytics.rsView(algo, sids, undefined, {}, route);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: run when the items are loaded
  useEffect(() => report(), [hasItems]);
};

type HistoryRowProps = {
  entry: SearchHistoryEntry;
  index: number;
  onPress: () => void;
  onRemove: (index: number) => void;
};

const HistoryRow = ({entry, index, onPress, onRemove}: HistoryRowProps) => {
  const styles = useStyles();
  return (
    <Row
      title={entry.name}
      titleStyle={styles.text}
      numberOfLinesTitle={1}
      description={KINDS[entry.type]}
      leftIcon={<ClockIcon color={styles.icon.color} />}
      leftIconStyle={styles.icon}
      rightIcon={<Cross size={16} color={Colors.grey38} />}
      onPressRightIcon={onRemove}
      rightIconLabel={`Убрать «${entry.name}»`}
      position={index}
      onPress={onPress}
      style={styles.row}
      testID={`searchHistoryRow-${index}`}
    />
  );
};

const SuggestedSearch = ({label, onPress}: {label: string; onPress: () => void}) => {
  const styles = useStyles();
  return (
    <TouchableOpacity
      style={styles.row}
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel={label}
      testID={`searchRecommendation-${label}`}
    >
      <View style={[styles.icon, styles.lens]}>
        <Search width={13} height={14} color={styles.text.color} />
      </View>
      <FText style={styles.text} numberOfLines={1}>
        {label}
      </FText>
    </TouchableOpacity>
  );
};

const confirmClearing = (clearHistory: () => void) => {
  Keyboard.dismiss();
  getDialogAction('Очистить историю запросов?', '', [
    {text: 'Нет', style: 'cancel'},
    {
      text: 'Да',
      onPress: () => {
        clearHistory();
        logEvent('search_history_clear', {external: {}});
      },
    },
  ]);
};

/** Earlier and suggested searches and recommended items, below an empty search field. */
export const SearchHistory = (props: SearchHistoryProps) => {
  const {searchHistory, searchRecommendations = [], isStale = false, clearHistory, onPress} = props;
  const styles = useStyles();
  const {listId = ''} = usePressOrigin();
  const isCurrencyKnown = useIsCurrencyKnown(!isStale);
  const blockItems = searchRecommendations.find(block => block.type === 'items')?.items ?? [];
  // Hide the items as long as their prices may be in another currency.
  const items = isCurrencyKnown ? blockItems : [];
  useSeenReport(items.flatMap(({sid}) => sid ?? []));

  const earlierSearches = searchHistory.flatMap(({type, name}) =>
    type === 'search' ? name.toLowerCase() : [],
  );
  const getSuggestions = (block: SearchRecommendation) =>
    block.type === 'labels'
      ? block.items
          .filter(label => !earlierSearches.includes(label.toLowerCase()))
          .slice(0, MAX_LINES - searchHistory.length)
      : [];

  const pressEntry = (entry: SearchHistoryEntry) => {
    Keyboard.dismiss();
    onPress(entry);
    IvuAnalytics.clickSearchHistory('catalog');
    logEvent('search_history', {external: {request: entry.name}});
  };
  const pressLabel = (name: string, index: number) => {
    Keyboard.dismiss();
    onPress({type: 'search', name});
    IvuAnalytics.searchHint('searchHint', String(index + 1), name);
    logEvent('search_history', {external: {request: name}});
  };
  const remove = (index: number) => {
    clearHistory(index);
    IvuAnalytics.searchHint('deleteHint', String(index), searchHistory[index]?.name ?? '');
  };

  const header = (
    <View style={styles.header}>
      {searchHistory.length > 0 && (
        <TouchableOpacity
          style={styles.clear}
          onPress={() => confirmClearing(clearHistory)}
          accessibilityRole="button"
        >
          <FText style={styles.clearText}>Очистить историю</FText>
        </TouchableOpacity>
      )}
      {searchHistory.map((entry, index) => (
        <HistoryRow
          // Use the whole entry as the key, because several entries can have the same name.
          key={JSON.stringify(entry)}
          entry={entry}
          index={index}
          onPress={() => pressEntry(entry)}
          onRemove={remove}
        />
      ))}
      {searchRecommendations.map(block =>
        getSuggestions(block).map((label, index) => (
          <SuggestedSearch key={label} label={label} onPress={() => pressLabel(label, index)} />
        )),
      )}
    </View>
  );
  return (
    <PressOriginProvider algo={algo}>
      <PureItemList
        list={toItemListData(listId, items, () => props.onRefresh?.(), isStale)}
        customListType="cards"
        header={header}
        isSearch
        hideRules
        testID="searchHistory"
      />
    </PressOriginProvider>
  );
};

const useStyles = themed(theme => ({
  header: {paddingBottom: 24},
  clear: {alignSelf: 'flex-end', paddingHorizontal: LAYOUT_INDENT, paddingVertical: 12},
  clearText: {...Fonts.type.bold14, color: theme.accent},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: LAYOUT_INDENT,
  },
  icon: {width: 24, marginRight: 12, color: theme.isDarkMode ? Colors.white : Colors.grey54},
  lens: {alignItems: 'center'},
  text: {...Fonts.type.base14, flexShrink: 1, color: theme.text},
}));
