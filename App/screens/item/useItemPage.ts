import type {Item} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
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
 * Loads the item of a page and everything that belongs to it. Reloads when the currency, the city
 * or the user changes. After the user has chosen another variant, the old one stays visible until
 * the new one is loaded.
 */
export const useItemPage = ({route, navigation}: ItemPageProps) => {
  const {key} = route;
  const {itemId} = route.params;
  const {dispatch, getState} = useAppStore();
  const sign = useAppSelector(selectCurrencyGrapheme);
  const scope = useAppSelector(selectPriceScope);
  const buyerKey = useAppSelector(selectBuyerKeyParts);

  /** Id of the visible variant. `itemId` is the chosen one, which may still be loading. */
  const [shownId, setShownId] = useState(itemId);
  const requestedPage = useAppSelector(state => selectItemPage(state, itemId));
  const isSwitching = shownId !== itemId;
  // Wait for the price in the current currency. Otherwise the variant would appear with its old
  // price.
  if (isSwitching && requestedPage.isLoaded && requestedPage.currencySign === sign) {
    setShownId(itemId);
  }
  const item = useAppSelector(state => selectItemById(state, shownId));
  const page = useAppSelector(state => selectItemPage(state, shownId));

  const loadDelivery = () => {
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
  // If nothing is loaded yet, the page has a retry button instead.
  useRetryWhenOnline(page.isLoaded && page.hasFailed ? load : undefined);

  useEffect(() => {
    dispatch(catalogActions.itemPageOpened(itemId, key));
  }, [dispatch, itemId, key]);
  useEffect(
    () => () => {
      dispatch(catalogActions.clearItemViewData(key));
      dispatch(stuffActions.clearScreen(key));
    },
    [dispatch, key],
  );

  const hasSwitchFailed = isSwitching && !!(requestedPage.hasFailed || requestedPage.isMissing);
  const goBackToShown = useEffectEvent(() => {
    if (selectItemPage(getState(), itemId).isLoading) {
      // Ignore the failure of an earlier request while a new one is loading.
      return;
    }
    navigation.setParams({itemId: shownId, itemSid: item.sid});
    dispatch(
      stuffActions.showToastMessage({
        toastType: Constants.toastType.error,
        text: 'Не удалось показать этот вариант. Попробуйте ещё раз',
      }),
    );
  });
  useEffect(() => {
    if (hasSwitchFailed) {
      goBackToShown();
    }
  }, [hasSwitchFailed]);

  const chooseVariant = (variantId: number) => {
    if (selectIsOffline(getState())) {
      dispatch(showOffline());
    } else {
      // The number of another variant is unknown until the variant is loaded.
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
