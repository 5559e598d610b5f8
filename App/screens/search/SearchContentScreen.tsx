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

/** Opens the results of a new search, even if the query is the same as before. */
const openResults = (q: string) =>
  // Clear the params of the previous search.
  getInstance()?.navigate('SearchItemList', {
    q,
    selectedFilters: undefined,
    sort: undefined,
    isOpenedFromLink: undefined,
    chipId: undefined,
    searchedAt: Date.now(),
  });

const useHintsReport = (hints?: SearchHintsData) => {
  const content = hints && JSON.stringify(hints);
  useEffect(() => {
    if (content) {
      IvuAnalytics.viewSearchSuggest('catalog');
    }
  }, [content]);
};

const useOpenHistoryEntry = (search: (q: string) => void) => {
  const dispatch = useAppDispatch();
  return (entry: SearchHistoryEntry) => {
    if (entry.type === 'search') {
      search(entry.name);
    } else if (entry.type === 'item') {
      const {id: itemId, sid: itemSid} = entry;
      getInstance()?.push('ItemView', {itemId, itemSid, pageType: 'item'});
    } else if (entry.url) {
      const categoryParams =
        entry.type === 'category' ? {pageType: 'catalog', viewtype: 'list'} : undefined;
      dispatch(stuffActions.openUrl(entry.url, categoryParams));
    }
  };
};

/** Content below the search field. Uses a deferred query, so that the typed text renders first. */
const SearchBody = () => {
  const dispatch = useAppDispatch();
  const query = useDeferredValue(useAppSelector(selectQuery));
  const {hints, loadedKey, isStale, load} = useSearchHints();
  useHintsReport(hints);
  const recommended = useSearchRecommendations();
  const searchHistory = useAppSelector(({user}) => user.searchHistory);
  const isOffline = useAppSelector(selectIsOffline);
  const isOpeningLink = useAppSelector(({stuff}) => stuff.fetchingOpenUrl);

  const search = (q: string) => {
    dispatch(catalogActions.setSearchQuery(q));
    openResults(q);
  };
  const openEntry = useOpenHistoryEntry(search);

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
        onRefresh={recommended.load}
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
        onRefresh={load}
      />
    );
  }
  return isOffline ? (
    <View style={ApplicationStyles.flex}>
      <RetryButton onPress={load} isOnlyStub />
    </View>
  ) : null;
};

/**
 * If fewer letters are left in the search field, the user is deleting the query to type another
 * one.
 */
const LONG_QUERY = 3;

/**
 * Reports a view of the search history to analytics. The history appears once the field is empty,
 * but the report is sent as soon as the query gets shorter than `LONG_QUERY`.
 */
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

/**
 * Clears the search field when the screen closes, unless the results open: they put their own query
 * there.
 */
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

/** Screen where the user types a search query. */
const SearchContentScreen = ({route, navigation}: ScreenProps<'SearchContent'>) => {
  const isFocused = useIsScreenFocused();
  const {top} = useSafeAreaInsets();
  useHistoryReport();
  useFreshStart();

  const goBack = () => {
    Keyboard.dismiss();
    // The home page is in another tab, so return there before this screen closes in its own tab.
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
