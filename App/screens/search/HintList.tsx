import {logEvent} from 'App/analytics/logEvent';
import type {CategoryHint, SearchHintsData} from 'App/api/records/search';
import {PureItemList} from 'App/components/itemList/PureItemList';
import {toItemListData} from 'App/components/itemList/toItemListData';
import {useIsCurrencyKnown} from 'App/components/items/CurrencySignProvider';
import {SearchHints} from 'App/components/search/SearchHints';
import {SearchInfoLink} from 'App/components/search/SearchInfoLink';
import {Chips} from 'App/components/ui/buttons/Chips';
import {KEEPS_FOCUS} from 'App/components/ui/fields/keepsFocus';
import {Constants} from 'App/config/Constants';
import {PressOriginProvider, usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {StyleSheet, View} from 'react-native';

type HintListProps = {
  hints: SearchHintsData;
  /** Query key of the loaded hints. */
  loadedKey?: string;
  /** Whether the hints belong to an earlier query. Newer ones are loading or have failed. */
  isStale: boolean;
  query: string;
  onSearch: (q: string) => void;
  onRefresh: () => void;
};

const {algo} = Constants.recommendationTypes.searchContent;

/** Suggestions for the typed text: longer queries, categories, trademarks, pages and items. */
export const HintList = ({hints, isStale, query, onSearch, ...props}: HintListProps) => {
  const dispatch = useAppDispatch();
  const {listId = ''} = usePressOrigin();
  // Items from before this list opened may have prices in another currency, so hide them until new
  // ones have loaded.
  const items = useIsCurrencyKnown(!isStale) ? hints.products : [];

  const open = (url = '', params?: object) => {
    if (url) {
      dispatch(stuffActions.openUrl(url, {...params}));
    }
  };
  const openCategory = ({id, url}: CategoryHint) => {
    logEvent('search_hint', {external: {how: 'category', what: id}});
    open(url, {pageType: 'catalog', viewtype: 'list'});
  };
  const openTrademark = ({id, url}: CategoryHint) => {
    logEvent('search_hint', {external: {how: 'trademark', what: id}});
    open(url);
  };

  const header = (
    <View style={styles.header}>
      {hints.suggests.length > 0 && (
        // Keep the focus in the search field, because the user may continue to type after they
        // select a longer query.
        <View style={styles.suggests} {...KEEPS_FOCUS}>
          {hints.suggests.map(({text, query: q = ''}, index) => (
            <Chips
              key={q}
              type="square"
              title={text}
              item={q}
              onPress={longer => dispatch(catalogActions.setSearchQuery(longer))}
              testID={`chipItem-${index}`}
            />
          ))}
        </View>
      )}
      <SearchHints
        data={hints.popularRequests}
        itemsShown={5}
        testID="popularClick"
        ivuType="searchHint"
        query={query}
        onPress={({name = ''}) => onSearch(name)}
      />
      <SearchHints
        data={hints.categories}
        itemsShown={2}
        testID="categoryClick"
        ivuType="categoryHint"
        onPress={openCategory}
      />
      <SearchHints
        data={hints.trademarks}
        itemsShown={2}
        testID="trademarkClick"
        ivuType="brandHint"
        onPress={openTrademark}
      />
      <SearchInfoLink infoLinks={hints.infoLinks} onPress={url => open(url)} />
    </View>
  );
  return (
    <PressOriginProvider algo={algo}>
      <PureItemList
        list={{
          ...toItemListData(listId, items, props.onRefresh, isStale),
          scrollKey: props.loadedKey,
        }}
        customListType="cards"
        header={header}
        isSearch
        hideRules
        testID="searchHintsView"
      />
    </PressOriginProvider>
  );
};

const styles = StyleSheet.create({
  header: {paddingVertical: 16},
  // As high as one line, so that suggestions that don't fit are hidden.
  suggests: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 8,
    height: 32,
    marginBottom: 8,
    paddingHorizontal: LAYOUT_INDENT,
    overflow: 'hidden',
  },
});
