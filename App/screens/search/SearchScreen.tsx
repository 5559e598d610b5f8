/*
 * Shows a search field above the root page of the catalogue. The field is a stub: pressing it
 * opens the `SearchContent` screen, where the query is entered. One list ref is shared between the
 * block list and the hook for tab presses.
 */
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {PageBlock} from 'App/components/blocks/blockTypes';
import {BlocksCatalog} from 'App/components/catalogPage/BlocksCatalog';
import {FakeSearchBar} from 'App/components/search/FakeSearchBar';
import {Page} from 'App/components/ui/layout/Page';
import {skeletonLayouts} from 'App/components/ui/skeletons/skeletonLayouts';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useTopOnTabPress} from 'App/helpers/hooks/useTopOnTabPress';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import type {FlashListRef} from '@shopify/flash-list';
import {useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

/** Catalogue tab: search field, and a server-driven page with categories, trademarks and offers. */
const SearchScreen = () => {
  const dispatch = useAppDispatch();
  const {top} = useSafeAreaInsets();
  // `BlocksCatalog` and `useTopOnTabPress` must get the same ref object, or the hook has no list
  // to act on. It holds null until a list is attached.
  const list = useRef<FlashListRef<PageBlock>>(null);
  useTopOnTabPress(list);

  // The stored query is emptied before the navigation, so the text of an earlier search is already
  // gone when the next screen renders.
  const openSearch = () => {
    dispatch(catalogActions.setSearchQuery(''));
    getInstance()?.navigate('SearchContent');
    IvuAnalytics.viewSearchHistory('catalog');
  };
  return (
    <Page style={{paddingTop: top}}>
      <FakeSearchBar
        isStub
        onPress={openSearch}
        blockTestID="searchBlockField"
        style={styles.search}
      />
      <View style={ApplicationStyles.flex}>
        <BlocksCatalog
          page={{kind: 'root', id: 0}}
          skeleton={skeletonLayouts.catalog}
          listRef={list}
        />
      </View>
    </Page>
  );
};

export default SearchScreen;

const styles = StyleSheet.create({search: {marginVertical: 8}});
