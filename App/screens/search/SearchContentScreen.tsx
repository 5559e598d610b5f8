import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {SearchHintsData} from 'App/api/records/search';
import type {SearchHistoryEntry} from 'App/api/records/user';
import {SearchHistory} from 'App/components/search/SearchHistory';
import {SearchBarContent} from 'App/components/search/searchBars';
import {useSearchHints} from 'App/components/search/useSearchHints';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Page} from 'App/components/ui/layout/Page';
import {Loader} from 'App/components/ui/loading/Loader';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useHardwareBack} from 'App/helpers/hooks/useHardwareBack';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import {selectQuery} from 'App/store/catalog/search';
import {selectIsOffline, stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import size from 'es-toolkit/compat/size';
import {useDeferredValue, useEffect, useRef} from 'react';
import {Keyboard, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {HintList} from './HintList';
import {useSearchRecommendations} from './useSearchRecommendations';

const openResults = (q: string) =>
  // Nothing stays of the search before it.
  getInstance()?.navigate('SearchItemList', {
    q,
    selectedFilters: undefined,
    sort: undefined,
    isOpenedFromLink: undefined,
    chipId: undefined,
    searchedAt: Date.now(),
  });

/** Reports hints that others have come to, not the same ones once more. */
const useHintsReport = (hints?: SearchHintsData) => {
  const content = hints && JSON.stringify(hints);
  useEffect(() => {
    if (content) {
      IvuAnalytics.viewSearchSuggest('catalog');
    }
  }, [content]);
};

/** What stands under the search field. It follows the typed text as soon as the text itself is drawn. */
const SearchBody = () => {
  const dispatch = useAppDispatch();
  const query = useDeferredValue(useAppSelector(selectQuery));
  const {hints, loadedKey, isStale, reload} = useSearchHints();
  useHintsReport(hints);
  const recommended = useSearchRecommendations();
  const searchHistory = useAppSelector(({user}) => user.searchHistory);
  const isOffline = useAppSelector(selectIsOffline);
  const isOpeningLink = useAppSelector(({stuff}) => stuff.fetchingOpenUrl);

  const search = (q: string) => {
    dispatch(catalogActions.setSearchQuery(q));
    openResults(q);
  };
  const openEntry = (entry: SearchHistoryEntry) => {
    if (entry.type === 'search') {
      search(entry.name);
    } else if (entry.type === 'item') {
      const {id: itemId, sid: itemSid} = entry;
      getInstance()?.push('ItemView', {itemId, itemSid, pageType: 'item'});
    } else if (entry.url) {
      const ofCategory =
        entry.type === 'category' ? {pageType: 'catalog', viewtype: 'list'} : undefined;
      dispatch(stuffActions.openUrl(entry.url, ofCategory));
    }
  };

  if (isOpeningLink && !isOffline) {
    return <Loader style={ApplicationStyles.flex} />;
  }
  if (!query) {
    return (
      <SearchHistory
        searchHistory={searchHistory}
        searchRecommendations={recommended.searchRecommendations}
        isStale={recommended.isStale}
        clearHistory={index => dispatch(userActions.clearSearchHistory(index))}
        onPress={openEntry}
        onRefresh={recommended.reload}
      />
    );
  }
  if (hints) {
    return (
      <HintList
        hints={hints}
        loadedKey={loadedKey}
        isStale={isStale}
        query={query}
        onSearch={search}
        onRefresh={reload}
      />
    );
  }
  return isOffline ? (
    <View style={ApplicationStyles.flex}>
      <RetryButton onPress={reload} isOnlyStub />
    </View>
  ) : null;
};

/** With fewer letters the buyer is about to search for something else. */
const LONG_QUERY = 3;

/** Reports that a query was taken back, and its hints with it. */
const useHistoryReport = () => {
  const isLong = useAppSelector(state => size(selectQuery(state)) >= LONG_QUERY);
  const wasLong = useRef(isLong);
  useEffect(() => {
    if (wasLong.current && !isLong) {
      IvuAnalytics.viewSearchHistory('catalog');
    }
    wasLong.current = isLong;
  }, [isLong]);
};

/** The next search begins anew, whatever was left in the field. Results put their own query there. */
const useFreshStart = () => {
  const dispatch = useAppDispatch();
  useEffect(
    () => () => {
      if (getInstance()?.getCurrentRoute()?.name !== 'SearchItemList') {
        dispatch(catalogActions.setSearchQuery(''));
      }
    },
    [dispatch],
  );
};

/** Where a query is typed. */
const SearchContentScreen = ({route, navigation}: ScreenProps<'SearchContent'>) => {
  const isFocused = useIsScreenFocused();
  const {top} = useSafeAreaInsets();
  useHistoryReport();
  useFreshStart();

  const goBack = () => {
    Keyboard.dismiss();
    if (route.params.isOpenedFromMain) {
      getInstance()?.navigate('TabCatalog');
    }
    navigation.goBack();
  };
  useHardwareBack(goBack);

  return (
    <Page style={{paddingTop: top}}>
      <SearchBarContent
        navigation={navigation}
        focus={isFocused}
        onPressBack={goBack}
        onNavigateSearch={openResults}
      />
      <SearchBody />
    </Page>
  );
};

export default SearchContentScreen;
