import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {Constants} from 'App/config/Constants';
import {encodeLink, getListLink} from 'App/helpers/catalog/listLinks';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useHardwareBack} from 'App/helpers/hooks/useHardwareBack';
import type {ScreenProps} from 'App/navigation/screen';
import {shareModal} from 'App/platform/shareModal';
import {selectAppliedFilters} from 'App/store/catalog/filters';
import {selectPagedItems} from 'App/store/catalog/itemLists';
import {selectSortName} from 'App/store/catalog/sorts';
import {useEffect, useEffectEvent} from 'react';

type ResultsBar = {
  listId: string;
  /**
   * Returns from the category of a chip to all results. If it is set, the back button calls it
   * instead of closing the page.
   */
  leaveCategory?: () => void;
};

/** Reports the URL of the results, because later analytics events name it as their origin. */
const useReferer = (navigation: ScreenProps<'SearchItemList'>['navigation'], referer: string) => {
  const report = useEffectEvent(() => {
    navigation.setParams({referer});
    // Encode the URL, because HTTP headers can't contain Cyrillic.
    IvuAnalytics.setReferer(encodeLink(referer));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: report each new URL
  useEffect(() => report(), [referer]);
};

export const useResultsHeader = (
  {route, navigation}: ScreenProps<'SearchItemList'>,
  {listId, leaveCategory}: ResultsBar,
) => {
  const {getState} = useAppStore();
  const {q} = route.params;
  const selectedFilters = useAppSelector(state => selectAppliedFilters(state, listId));
  const chips = leaveCategory ? '&category-chips=search' : '';
  const referer = `/search/?q=${q}${chips}&f=${JSON.stringify(selectedFilters)}`;
  useHardwareBack(leaveCategory);

  const share = useEffectEvent(() => {
    const state = getState();
    const shownQuery = selectPagedItems(state, listId).suggest?.q || q;
    const sort = selectSortName(state, Constants.sortType.search);
    shareModal(getListLink('search', {sort, filters: selectedFilters, query: shownQuery}));
  });
  const goBack = useEffectEvent(() => (leaveCategory ?? navigation.goBack)());
  const prepare = useEffectEvent(() =>
    navigation.setParams({onPressShare: () => share(), onBack: () => goBack()}),
  );
  useEffect(() => prepare(), []);

  useReferer(navigation, referer);
};
