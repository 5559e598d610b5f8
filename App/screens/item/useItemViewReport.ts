import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {YMetrica} from 'App/analytics/YMetrica';
import type {Item} from 'App/api/records/item';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {getItemPrice} from 'App/helpers/item/prices';
import {getMaxQty} from 'App/helpers/item/quantities';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import type {ItemPageState} from 'App/store/catalog/state';
import {itemInStockSelector, selectItemStatus} from 'App/store/itemStatus';
import {selectUserID} from 'App/store/user';
import {selectHasLegalEntity} from 'App/store/user/activeCounterparty';
import {useEffect, useEffectEvent, useRef} from 'react';

type Shown = Pick<ScreenProps<'ItemView'>, 'route' | 'navigation'> & {
  item?: Item;
  page: ItemPageState;
};

/**
 * Once the item is loaded, stores its URL in the route, checks whether the user may review it, and
 * reports to analytics that the user has viewed the item. Each page is reported only once.
 */
export const useItemViewReport = ({item, page, route, navigation}: Shown) => {
  const {dispatch, getState} = useAppStore();
  const userId = useAppSelector(selectUserID);
  const {isLoaded} = page;
  const {sid, url} = item ?? {};
  const hasStatus = useAppSelector(state => !!item && !!selectItemStatus(state, item.id).id);
  // The report includes the variants, so wait for them.
  const areVariantsPending = useAppSelector(
    ({catalog}) =>
      !!item && !catalog.itemModifierGroup?.[item.id] && !catalog.failedItemModifiers[item.id],
  );
  const isReported = useRef(false);

  const storeUrl = useEffectEvent(() => {
    if (url) {
      IvuAnalytics.setReferer(url);
    }
    navigation.setParams({referer: url, itemSid: sid});
  });
  useEffect(() => {
    if (isLoaded && sid) {
      storeUrl();
    }
  }, [isLoaded, sid]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: who may write a review depends on the user
  useEffect(() => {
    if (isLoaded && sid) {
      dispatch(catalogActions.checkItemOrderedRequest(sid));
    }
  }, [dispatch, isLoaded, sid, userId]);

  const report = useEffectEvent(() => {
    if (!item || isReported.current) {
      return;
    }
    isReported.current = true;
    const status = selectItemStatus(getState(), item.id);
    const groups = getState().catalog.itemModifierGroup?.[item.id] ?? [];
    const variants = groups.flatMap(({items = []}) => items);
    IvuAnalytics.itemView({
      sid: item.sid,
      sids: variants.length
        ? variants.flatMap(variant => variant.itemSid ?? variant.sid ?? [])
        : undefined,
      categoryId: item.categoryId,
      hasBalance: itemInStockSelector(status) ? 1 : 0,
      balances: [getMaxQty(status) ?? 0],
      price: getItemPrice(item, status).price,
      place: 'item',
    });
    if (item.isOnlyForLegalEntities && !selectHasLegalEntity(getState())) {
      IvuAnalytics.itemLegalEntityView(route);
    }
    const {price = 0, maxPrice = 0} = getItemPrice(item);
    YMetrica.showProductDetails(item.sid ?? 0, item.name ?? '', price, maxPrice);
  });
  useEffect(() => {
    if (isLoaded && hasStatus && !areVariantsPending) {
      report();
    }
  }, [isLoaded, hasStatus, areVariantsPending]);
};
