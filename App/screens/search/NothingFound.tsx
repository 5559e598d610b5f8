import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {FilterAndSortBar} from 'App/components/filters/bar/FilterAndSortBar';
import {PureItemList} from 'App/components/itemList/PureItemList';
import {useClearListOnUnmount} from 'App/components/itemList/useClearListOnUnmount';
import {useItemList} from 'App/components/itemList/useItemList';
import {RelatedHeader} from 'App/components/search/RelatedHeader';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Separator} from 'App/components/ui/layout/Separator';
import {PressOriginProvider, usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useEffect, useEffectEvent} from 'react';

/** Replaces empty search results with recommended items. */
export const NothingFound = ({q, listId}: {q: string; listId: string}) => {
  const {route} = usePressOrigin();
  const relatedListId = `${listId} related`;
  const list = useItemList(relatedListId, {recommendedFor: q});
  useClearListOnUnmount(relatedListId);
  const {items = []} = list;
  const hasItems = items.length > 0;
  const algo = items[0]?.algo;

  const report = useEffectEvent(() => {
    if (hasItems) {
      const sids = items.flatMap(({sid}) => sid ?? []);
      IvuAnalytics.rsView(algo ?? '', sids, undefined, {}, route);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: report once the items have loaded
  useEffect(() => report(), [hasItems]);

  return list.isLoaded && !hasItems ? (
    <EmptyData type="search" testID="nothingFoundView" />
  ) : (
    <PressOriginProvider algo={algo}>
      <PureItemList
        list={list}
        header={
          <>
            <RelatedHeader />
            <Separator />
          </>
        }
        stickyHeader={<FilterAndSortBar />}
        testID="nothingFoundScrollView"
      />
    </PressOriginProvider>
  );
};
