import {logEvent} from 'App/analytics/logEvent';
import {getFullSlug, getListLink} from 'App/helpers/catalog/listLinks';
import {useAppStore} from 'App/helpers/hooks/store';
import {shareModal} from 'App/platform/shareModal';
import {filterPageSelector, selectAppliedFilters} from 'App/store/catalog/filters';
import {selectSortName} from 'App/store/catalog/sorts';
import {promoCategorySelector} from 'App/store/category';
import {useEffect, useEffectEvent} from 'react';
import type {ListScreenProps} from './useRouteChoice';

/**
 * Gives the header's share button a link to the list as it is shown. A page that leads on to lists has no
 * `sortType`: whoever opens its link comes to that page, too.
 */
export const useShareList = ({route, navigation}: ListScreenProps, sortType?: string) => {
  const {getState} = useAppStore();
  const {key, params} = route;

  const getSlug = () =>
    filterPageSelector(getState())[key]?.slug ||
    getFullSlug(params) ||
    params.referer ||
    promoCategorySelector(getState(), params.categoryId)?.full_slug;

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

  const prepare = useEffectEvent(() =>
    navigation.setParams({
      onPressShare: () => share(),
      referer: params.referer ?? getFullSlug(params),
    }),
  );
  useEffect(() => prepare(), []);
};
