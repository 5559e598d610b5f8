import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {YMetrica} from 'App/analytics/YMetrica';
import type {Item} from 'App/api/records/item';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {getItemPrice} from 'App/helpers/item/prices';
import {getMaxQty} from 'App/helpers/item/quantities';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import type {ItemPageState} from 'App/store/catalog/state';
import {itemInStockSelector, selectItemStatus} from 'App/store/itemStatus';
import type {RootState} from 'App/store/rootReducer';
import {selectUserID} from 'App/store/user';
import {selectHasLegalEntity} from 'App/store/user/activeCounterparty';
import {useEffect, useEffectEvent, useRef} from 'react';

type ItemRoute = ScreenProps<'ItemView'>['route'];

type Shown = {
  item?: Item;
  page: ItemPageState;
  route: ItemRoute;
  navigation: ScreenProps<'ItemView'>['navigation'];
};

/**
 * Once the item is loaded, stores its URL in the route, and sets it as the referer of further
 * analytics events.
 */
const useStoredUrl = ({item, page, navigation}: Shown) => {
  const {isLoaded} = page;
  const {sid, url} = item ?? {};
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
};

const useReviewRights = ({item, page}: Shown) => {
  const dispatch = useAppDispatch();
  const userId = useAppSelector(selectUserID);
  const {isLoaded} = page;
  const sid = item?.sid;
  // biome-ignore lint/correctness/useExhaustiveDependencies: who may write a review depends on the user
  useEffect(() => {
    if (isLoaded && sid) {
      dispatch(catalogActions.checkItemOrderedRequest(sid));
    }
  }, [dispatch, isLoaded, sid, userId]);
};

const reportView = (item: Item, route: ItemRoute, state: RootState) => {
  const status = selectItemStatus(state, item.id);
  const groups = state.catalog.itemModifierGroup?.[item.id] ?? [];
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
  if (item.isOnlyForLegalEntities && !selectHasLegalEntity(state)) {
    IvuAnalytics.itemLegalEntityView(route);
  }
  // Don't pass the status here: `YMetrica` gets the prices as the server sends them, not converted
  // to one piece or one kilogram.
  const {price = 0, maxPrice = 0} = getItemPrice(item);
  YMetrica.showProductDetails(item.sid ?? 0, item.name ?? '', price, maxPrice);
};

/**
 * Once the item is loaded, stores its URL in the route, checks whether the user may review it, and
 * reports to analytics that the user has viewed the item. Each page is reported only once.
 */
export const useItemViewReport = (shown: Shown) => {
  const {item, page, route} = shown;
  const {getState} = useAppStore();
  const hasStatus = useAppSelector(state => !!item && !!selectItemStatus(state, item.id).id);
  // The report includes the variants, so wait for them.
  const areVariantsPending = useAppSelector(
    ({catalog}) =>
      !!item && !catalog.itemModifierGroup?.[item.id] && !catalog.failedItemModifiers[item.id],
  );
  const isComplete = !!page.isLoaded && hasStatus && !areVariantsPending;
  const isReported = useRef(false);

  useStoredUrl(shown);
  useReviewRights(shown);
  const reportOnce = useEffectEvent(() => {
    if (item && !isReported.current) {
      isReported.current = true;
      reportView(item, route, getState());
    }
  });
  useEffect(() => {
    if (isComplete) {
      reportOnce();
    }
  }, [isComplete]);
};
