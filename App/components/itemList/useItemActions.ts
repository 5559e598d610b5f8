import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {selectItemStatus} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';

const CURTAIN = 'analogs_for_all_item';
const SHOW_ANALOGUES = 'Смотреть аналоги';

/** Recommendation ids of similar items in analytics, by the screen that they were opened from. */
const ANALOGUES_IDS: Record<string, string> = {
  Category: 'catalog_analogues',
  SearchItemList: 'search_analogues',
};

/** Returns a function that opens the menu of an item: show similar items, or compare it. */
export const useItemActions = () => {
  const {dispatch, getState} = useAppStore();
  const {route} = usePressOrigin();
  const report = (text: string) => IvuAnalytics.curtainView(CURTAIN, [text], route);

  return ({id: itemId, sid: itemSid}: Item) => {
    const showAnalogues = () => {
      report(SHOW_ANALOGUES);
      getInstance()?.push('OtherItemList', {
        title: 'Аналоги',
        itemId,
        itemSid,
        listType: 'similar',
        rsID: ANALOGUES_IDS[route?.name ?? ''],
      });
    };
    const toggleComparison = () => {
      const categoryId = selectItemStatus(getState(), itemId).comparison_category_id;
      dispatch(
        categoryId
          ? catalogActions.removeItemFromCompare({itemId, categoryId, itemSid})
          : catalogActions.addItemsToCompare(itemId),
      );
    };
    dispatch(
      stuffActions.showSwipeModal('Picker', {
        onPressHide: () => report('close'),
        comparedItemId: itemId,
        pickerData: {type: 'list', actions: {showAnalogues, toggleComparison}},
      }),
    );
  };
};
