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
  /** Leads back from a category among the results to all of them. */
  leaveCategory?: () => void;
};

/** Gives the bar above the results its way back, the link to share, and the address for reports. */
export const useResultsBar = (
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

  const report = useEffectEvent(() => {
    navigation.setParams({referer});
    // What is reported from here on comes from this address; a header can't hold Cyrillic.
    IvuAnalytics.setReferer(encodeLink(referer));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another address is the reason
  useEffect(() => report(), [referer]);
};
