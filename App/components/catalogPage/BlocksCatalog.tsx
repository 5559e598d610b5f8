import type {PageBlock} from 'App/components/blocks/blockTypes';
import {PageBlocks} from 'App/components/blocks/PageBlocks';
import {useScrollReset} from 'App/components/itemList/useScrollReset';
import {CurrencySignProvider} from 'App/components/items/CurrencySignProvider';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Page} from 'App/components/ui/layout/Page';
import {Loader} from 'App/components/ui/loading/Loader';
import {type SkeletonLayout, SkeletonLoader} from 'App/components/ui/skeletons/SkeletonLoader';
import {skeletonLayouts} from 'App/components/ui/skeletons/skeletonLayouts';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import type {CatalogPage} from 'App/store/catalogPages';
import {stuffActions} from 'App/store/stuff';
import type {FlashListRef} from '@shopify/flash-list';
import {type ReactElement, type RefObject, useEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {catalogBlockTypes} from './catalogBlockTypes';
import {useCatalogPage} from './useCatalogPage';

type BlocksCatalogProps = {
  page: CatalogPage;
  header?: ReactElement;
  skeleton?: SkeletonLayout;
  /** Lets the parent scroll the page. */
  listRef?: RefObject<FlashListRef<PageBlock> | null>;
  /** Shown if the server has no page for the category or brand. */
  fallback?: ReactElement;
};

/** Clears the statuses and delivery dates of the page's items when the page closes. */
const useClearOnClose = () => {
  const dispatch = useAppDispatch();
  const {listId = ''} = usePressOrigin();
  useEffect(
    () => () => {
      dispatch(stuffActions.clearScreen(listId));
    },
    [dispatch, listId],
  );
};

/** Server-driven page of the catalogue tab, a category or a brand. */
export const BlocksCatalog = ({page, header, fallback, ...props}: BlocksCatalogProps) => {
  const isFocused = useIsScreenFocused();
  const ownRef = useRef<FlashListRef<PageBlock>>(null);
  const listRef = props.listRef ?? ownRef;
  const {blocks, areItemsStale, hasFailed, isLoadingMore, retry, refresh, loadMore, ...scrollKeys} =
    useCatalogPage(page);
  useScrollReset(scrollKeys, listRef);
  useClearOnClose();

  if (!blocks) {
    return hasFailed ? (
      <RetryButton onPress={retry} />
    ) : (
      <SkeletonLoader screen={props.skeleton ?? skeletonLayouts.cardsLoaderWithHeader} />
    );
  }
  if (!blocks.length && fallback) {
    return fallback;
  }
  const renderEnd = () => {
    if (hasFailed) {
      return (
        <View style={styles.failure}>
          <RetryButton onPress={retry} isOnlyStub />
        </View>
      );
    }
    return isLoadingMore ? <Loader style={styles.loader} /> : null;
  };
  return (
    <Page>
      <CurrencySignProvider isStale={areItemsStale}>
        <PageBlocks
          testID="blocksCatalog"
          types={catalogBlockTypes}
          blocks={blocks}
          pageId={page.id}
          isFocused={isFocused}
          listRef={listRef}
          ListHeaderComponent={header && <View style={styles.header}>{header}</View>}
          ListFooterComponent={renderEnd()}
          onEndReached={loadMore}
          onRefresh={refresh}
        />
      </CurrencySignProvider>
    </Page>
  );
};

const styles = StyleSheet.create({
  header: {paddingBottom: 24},
  failure: {height: 420},
  loader: {height: 120},
});
