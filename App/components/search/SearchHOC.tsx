import {Constants} from 'App/config/Constants';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {isEmoji} from 'App/helpers/text/texts';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {isListFetchingSelector} from 'App/store/catalog/itemLists';
import {stuffActions} from 'App/store/stuff';
import size from 'es-toolkit/compat/size';
import type {ComponentType} from 'react';
import type {SearchNavigation} from './SearchInput';

/** What a bar is given where its owner leaves it out. */
type SearchBarProps = {
  query?: string | null;
  fetching?: boolean;
  navigation?: SearchNavigation;
  onChangeText?: (text: string) => void;
  onSubmit?: (query: string) => void;
  onPressBack?: () => void;
};

type CatalogSearchProps = {
  /** Goes on to the found goods. */
  onNavigateSearch?: () => void;
};

/** The list that text searches fill. */
const LIST_ID = 'search';

/** Makes a search bar search the catalogue: hints while typing, then the page or the list that fits. */
export const SearchHOC = <Props extends object>(Bar: ComponentType<Props>) => {
  const CatalogSearchBar = (props: Props & CatalogSearchProps) => {
    const given: SearchBarProps & CatalogSearchProps = props;
    const {navigation, onNavigateSearch} = given;
    const {dispatch, getState} = useAppStore();
    const storedQuery = useAppSelector(({catalog}) => catalog.q);
    const fetching = useAppSelector(state => isListFetchingSelector(state, LIST_ID));
    const query = 'query' in props ? given.query : storedQuery;

    const changeText = (text: string) => {
      const trimmed = text.trimStart();
      dispatch(catalogActions.setSearchQuery(trimmed));
      if (trimmed) {
        dispatch(catalogActions.searchHintsRequest(text));
      }
    };

    const submit = () => {
      const q = (query ?? '').trimStart();
      if (!q) {
        return;
      }
      dispatch(catalogActions.setOldQuery(q));
      navigation?.setParams({selectedFilters: {}, q, sort: ''});
      if (size(q) <= Constants.minSearchLength && !isEmoji(q)) {
        return;
      }
      dispatch(catalogActions.setSelectedFiltersItemList({}, LIST_ID));
      dispatch(catalogActions.clearCategoryChips(LIST_ID));

      const {searchHint, fetchingHints} = getState().catalog;
      const {manualRedirect, products = []} = (!fetchingHints && searchHint) || {};
      const [product] = products;
      if (manualRedirect) {
        dispatch(stuffActions.openUrl(manualRedirect));
      } else if (product && products.length === 1) {
        const item = {itemId: product.id, itemSid: product.sid, pageType: 'item'};
        getInstance()?.navigate('TabSearch', {screen: 'ItemView', params: item});
      } else {
        onNavigateSearch?.();
      }
    };

    return (
      <Bar
        {...props}
        query={query}
        fetching={fetching}
        onChangeText={given.onChangeText ?? changeText}
        onSubmit={given.onSubmit ?? submit}
        onPressBack={() => given.onPressBack?.()}
      />
    );
  };
  return CatalogSearchBar;
};
