import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {selectItemStatus} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';
import {useEffect, useEffectEvent, useState} from 'react';

const CURTAIN = 'analogs_for_all_item';
const SHOW_ANALOGUES = 'Смотреть аналоги';

/** How the recommendations of similar goods are reported, by the screen they were asked for on. */
const ANALOGUES_IDS: Record<string, string> = {
  Category: 'catalog_analogues',
  SearchItemList: 'search_analogues',
};

/** Gives what opens a sheet with what else can be done with an item: find similar ones, compare it. */
export const useItemActions = () => {
  const {dispatch, getState} = useAppStore();
  const {route} = usePressOrigin();
  const [openItem, setOpenItem] = useState<Item>();
  const inComparisonList = useAppSelector(
    state => !!openItem && !!selectItemStatus(state, openItem.id).comparison_category_id,
  );

  // The item's status may come when the sheet is open already.
  const updateSheet = useEffectEvent(() => {
    if (openItem) {
      dispatch(stuffActions.updateParamsSwipeModal({pickerData: {inComparisonList}}));
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the comparison is the reason
  useEffect(() => updateSheet(), [inComparisonList]);

  const report = (text: string) => IvuAnalytics.curtainView(CURTAIN, [text], route);

  return (item: Item) => {
    const {id: itemId, sid: itemSid} = item;
    const getCategoryId = () => selectItemStatus(getState(), itemId).comparison_category_id;
    const showAnalogues = () => {
      setOpenItem(undefined);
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
      setOpenItem(undefined);
      const categoryId = getCategoryId();
      dispatch(
        categoryId
          ? catalogActions.removeItemFromCompare({itemId, categoryId, itemSid})
          : catalogActions.addItemsToCompare(itemId),
      );
    };

    setOpenItem(item);
    dispatch(
      stuffActions.showSwipeModal('Picker', {
        onPressHide: () => {
          setOpenItem(undefined);
          report('close');
        },
        pickerData: {
          type: 'list',
          actions: [showAnalogues, toggleComparison],
          inComparisonList: !!getCategoryId(),
        },
      }),
    );
  };
};
