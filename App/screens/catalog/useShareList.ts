import {logEvent} from 'App/analytics/logEvent';
import {getFullSlug, getListLink} from 'App/helpers/catalog/listLinks';
import {useAppStore} from 'App/helpers/hooks/store';
import {shareModal} from 'App/platform/shareModal';
import {filterPageSelector, selectAppliedFilters} from 'App/store/catalog/filters';
import {selectSortName} from 'App/store/catalog/sorts';
import {promoCategorySelector} from 'App/store/category';
import {useEffect, useEffectEvent, useState} from 'react';
import type {ListScreenProps} from './useRouteFilters';

/**
 * Makes the header's share button share a link to the list with its current filters and sort order.
 * A server-driven category page passes no `sortType`. Its link opens the page itself instead of a
 * list.
 */
export const useShareList = ({route, navigation}: ListScreenProps, sortType?: string) => {
  const {getState} = useAppStore();
  const {key, params} = route;

  /** Filter page that a link has opened. The user may leave it later. */
  const [initialFilterPageId] = useState(params.filterPageId);

  const getSlug = () => {
    const filterPageSlug = filterPageSelector(getState())[key]?.slug;
    if (filterPageSlug) {
      return filterPageSlug;
    }
    const categorySlug = promoCategorySelector(getState(), params.categoryId)?.full_slug;
    const hasLeftFilterPage = params.filterPageId !== initialFilterPageId;
    if (hasLeftFilterPage && categorySlug) {
      // Ignore the path in the route: it still leads to the filter page that a link opened.
      return categorySlug;
    }
    return getFullSlug(params) || params.referer || categorySlug;
  };

  const share = useEffectEvent(() => {
    const link = getListLink(getSlug() ?? '', {
      sort: sortType && selectSortName(getState(), sortType),
      filters: selectAppliedFilters(getState(), key),
      isPage: !sortType,
    });
    if (link) {
      shareModal(link);
      logEvent('share_list', {yMetrica: true, external: {[link]: ''}});
    }
  });

  /** Stores the share function in the route, and the list's path on the website (`referer`). */
  const writeToRoute = useEffectEvent(() =>
    navigation.setParams({
      onPressShare: () => share(),
      referer: params.referer ?? getFullSlug(params),
    }),
  );
  useEffect(() => writeToRoute(), []);
};
