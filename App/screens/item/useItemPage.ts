import type {Item} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import {selectItemById, selectItemPage, selectPriceScope} from 'App/store/catalog/itemPage';
import {selectIsOffline, showOffline, stuffActions} from 'App/store/stuff';
import {selectBuyerKeyParts, selectCurrencyGrapheme} from 'App/store/user';
import {useEffect, useEffectEvent, useState} from 'react';

type ItemPageProps = Pick<ScreenProps<'ItemView'>, 'route' | 'navigation'>;

/**
 * Returns the id of the variant to show. Until the chosen variant is loaded, this is the previous
 * one.
 */
const useShownVariant = (chosenId: number) => {
  const sign = useAppSelector(selectCurrencyGrapheme);
  const chosenPage = useAppSelector(state => selectItemPage(state, chosenId));
  const [shownId, setShownId] = useState(chosenId);
  // Wait for the price in the current currency. Otherwise the variant would appear with its old
  // price.
  const canShowChosen = chosenPage.isLoaded && chosenPage.currencySign === sign;
  if (shownId !== chosenId && canShowChosen) {
    setShownId(chosenId);
  }
  return shownId;
};

/** Keeps the data of a page's items in the store until the page closes. */
const useStoredItemData = (itemId: number, pageKey: string) => {
  const dispatch = useAppDispatch();
  useEffect(() => {
    dispatch(catalogActions.itemPageOpened(itemId, pageKey));
  }, [dispatch, itemId, pageKey]);
  useEffect(
    () => () => {
      dispatch(catalogActions.clearItemViewData(pageKey));
      dispatch(stuffActions.clearScreen(pageKey));
    },
    [dispatch, pageKey],
  );
};

/**
 * Calls `undoChoice` and shows a message if the variant that the user has chosen can't be loaded.
 */
const useFailedSwitch = (chosenId: number, isSwitching: boolean, undoChoice: () => void) => {
  const {dispatch, getState} = useAppStore();
  const {hasFailed, isMissing} = useAppSelector(state => selectItemPage(state, chosenId));
  const hasSwitchFailed = isSwitching && !!(hasFailed || isMissing);
  const handleFailure = useEffectEvent(() => {
    if (selectItemPage(getState(), chosenId).isLoading) {
      // Ignore the failure of an earlier request while a new one is loading.
      return;
    }
    undoChoice();
    dispatch(
      stuffActions.showToastMessage({
        toastType: Constants.toastType.error,
        text: 'Не удалось показать этот вариант. Попробуйте ещё раз',
      }),
    );
  });
  useEffect(() => {
    if (hasSwitchFailed) {
      handleFailure();
    }
  }, [hasSwitchFailed]);
};

/**
 * Loads the item of a page and everything that belongs to it. Reloads when the currency, the city,
 * the user or the day changes. After the user has chosen another variant, the old one stays visible
 * until the new one is loaded.
 */
export const useItemPage = ({route, navigation}: ItemPageProps) => {
  const {key} = route;
  /** Id of the chosen variant, which may still be loading. */
  const {itemId} = route.params;
  const {dispatch, getState} = useAppStore();
  const scope = useAppSelector(selectPriceScope);
  const buyerKey = useAppSelector(selectBuyerKeyParts);
  const shownId = useShownVariant(itemId);
  const isSwitching = shownId !== itemId;
  const item = useAppSelector(state => selectItemById(state, shownId));
  const page = useAppSelector(state => selectItemPage(state, shownId));

  const loadDelivery = () => {
    // `itemRequest` already loads the item's status.
    const withoutStatus = true;
    dispatch(catalogActions.itemDeliveryRequest(itemId, withoutStatus));
  };
  const load = () => {
    dispatch(catalogActions.itemRequest({itemId, listId: key}));
    dispatch(catalogActions.getItemModifiersGroupRequest(itemId));
    dispatch(catalogActions.itemBreadcrumbsRequest(itemId));
    loadDelivery();
  };
  useEffectWhenFocused(load, JSON.stringify([itemId, scope, buyerKey]));
  // If the first load has failed, no retry is needed here: the retry button on the page also
  // retries when the connection returns.
  useRetryWhenOnline(page.isLoaded && page.hasFailed ? load : undefined);
  useStoredItemData(itemId, key);
  useFailedSwitch(itemId, isSwitching, () =>
    navigation.setParams({itemId: shownId, itemSid: item.sid}),
  );

  const chooseVariant = (variantId: number) => {
    if (selectIsOffline(getState())) {
      dispatch(showOffline());
    } else {
      // The article number of another variant is unknown until that variant is loaded.
      const itemSid = variantId === shownId ? item.sid : undefined;
      navigation.setParams({itemId: variantId, itemSid});
    }
  };

  return {
    /** Contains only the data of the pressed card until `page.isLoaded`. */
    item: item.id ? (item as Item) : undefined,
    page,
    isSwitching,
    load,
    loadDelivery,
    chooseVariant,
  };
};
