import type {
  Breadcrumb,
  Item,
  ItemDeliveryView,
  ItemModifier,
  ItemViewCount,
  ProductLink,
} from 'App/api/records/item';
import type {ReviewPermission} from 'App/api/records/review';
import {Constants} from 'App/config/Constants';
import {withoutKeys} from 'App/helpers/collections';
import {createActions} from 'App/store/actions';
import {getSelectedCityId} from 'App/store/location';
import {changeEntries, changeList} from 'App/store/pagedList';
import type {RootState} from 'App/store/rootReducer';
import {selectCurrencyName} from 'App/store/user';
import type {CatalogHandlers, CatalogState, Id, ItemPageState, ItemRecommendations} from './state';

export const itemPageActions = createActions({
  /**
   * The user has pressed an item card. The item page immediately shows the card's name, image and
   * price.
   */
  itemCardOpened: (item: Item) => ({item}),
  /** `screenKey` is the route key of the page that shows the item. */
  itemPageOpened: (itemId: Id, screenKey: string) => ({itemId, screenKey}),
  itemRequest: (fields: {
    itemId: Id;
    withoutReviewPhotos?: boolean;
    /** Id of the list that stores the item's status. Every item page has its own. */
    listId?: string;
  }) => fields,
  itemRequestByField: (field: 'id' | 'sid', itemSid: Id) => ({field, itemSid}),
  itemSuccess: (data: Item, currencySign?: string) => ({data, currencySign}),
  /**
   * Stores an item with only the data for a card. It doesn't replace an item that has loaded
   * completely.
   */
  itemCardSuccess: (data: Item) => ({data}),
  /** `isEmpty` means that the server doesn't have this item. */
  itemFailure: (isEmpty: boolean, itemId: Id) => ({isEmpty, itemId}),
  itemCounterRequest: (itemSid: Id) => ({itemSid}),
  itemCounterSuccess: (data: ItemViewCount) => ({data}),
  itemDeliveryRequest: (itemId: Id, withoutStatus?: boolean) => ({itemId, withoutStatus}),
  /** `scope` is the result of `selectPriceScope` at the time of the request. */
  itemDeliverySuccess: (data: ItemDeliveryView, itemId: Id, scope: string) => ({
    data,
    itemId,
    scope,
  }),
  itemDeliveryFailure: (itemId: Id, scope: string) => ({itemId, scope}),
  allItemRecommendationsRequest: (itemSid: Id) => ({itemSid}),
  allItemRecommendationsSuccess: (data: ItemRecommendations, itemSid: Id) => ({data, itemSid}),
  allItemRecommendationsFailure: (itemSid: Id) => ({itemSid}),
  /**
   * Loads a variant of an item. If `itemListID` is set, the variant replaces the item in that list.
   */
  itemModificationRequest: (fields: {itemModificationId: Id; itemListID?: string; itemId?: Id}) =>
    fields,
  itemModificationSuccess: (fields: {data: Partial<Item>; itemListID?: string; itemId?: Id}) =>
    fields,
  itemModificationFailure: (itemId: Id) => ({itemId}),
  itemBreadcrumbsRequest: (id?: Id, sid?: Id) => ({id, sid}),
  itemBreadcrumbsSuccess: (breadcrumbs: Breadcrumb[], id: Id) => ({breadcrumbs, id}),
  clearBreadcrumbs: (id: Id) => ({id}),
  /** Checks what the user may write about the item. */
  checkItemOrderedRequest: (itemSid: Id) => ({itemSid}),
  checkItemOrderedSuccess: (data: ReviewPermission, itemSid: Id) => ({data, itemSid}),
  clearItemViewData: (itemListId: string) => ({itemListId}),
  getItemModifiersGroupRequest: (itemId: Id) => ({itemId}),
  getItemModifiersGroupSuccess: (data: {items?: ItemModifier[]}, itemId: Id) => ({data, itemId}),
  getItemModifiersGroupFailure: (itemId: Id) => ({itemId}),
  productLinksRequest: (itemId: Id) => ({itemId}),
  productLinksSuccess: (data: ProductLink[], itemId: Id) => ({data, itemId}),
});

const endLoading = (state: CatalogState, itemId: Id): CatalogState => ({
  ...state,
  loadingVariants: withoutKeys(state.loadingVariants, itemId),
});

/**
 * Replaces an item with its variant. If the list already contains the variant, the two swap places,
 * so that no item appears twice.
 */
const exchange = (items: Item[], itemId: number, variant: Item) => {
  const index = items.findIndex(({id}) => id === itemId);
  const item = items[index];
  return item
    ? items.map(other => (other.id === variant.id ? item : other)).with(index, variant)
    : items;
};

/**
 * Stores a loaded variant, such as another colour. In the list `itemListID`, the variant replaces
 * the item `itemId`. Without a list, it is stored for its own item page.
 */
const storeModification = (
  state: CatalogState,
  {data, itemListID, itemId}: ReturnType<typeof itemPageActions.itemModificationSuccess>,
): CatalogState => {
  const {id} = data;
  const next = endLoading(state, itemId ?? id ?? '');
  if (!id) {
    return next;
  }
  const variant: Item = {...data, id};
  if (!itemListID) {
    return {...next, items: {...state.items, [id]: variant}};
  }
  return {
    ...next,
    itemLists: changeList(state.itemLists, itemListID, list =>
      changeEntries(list, items => exchange(items, Number(itemId), variant)),
    ),
  };
};

/** Removes the data of a closed item page, except for items that other open pages show. */
const closeItemPage = (
  state: CatalogState,
  {itemListId}: ReturnType<typeof itemPageActions.clearItemViewData>,
): CatalogState => {
  const {[itemListId]: closedIds = [], ...openItems} = state.openItems;
  const shownElsewhere = new Set(Object.values(openItems).flat().map(String));
  const ids = closedIds.filter(id => !shownElsewhere.has(String(id)));
  const sids = ids.flatMap(id => state.items[id]?.sid ?? []);
  return {
    ...state,
    openItems,
    items: withoutKeys(state.items, ...ids),
    itemPages: withoutKeys(state.itemPages, ...ids),
    productLinks: state.productLinks && withoutKeys(state.productLinks, ...ids),
    photosReviews: withoutKeys(state.photosReviews, ...ids),
    itemsViewDelivery: withoutKeys(state.itemsViewDelivery, ...ids),
    reviews: withoutKeys(state.reviews, ...ids),
    breadcrumbs: state.breadcrumbs && withoutKeys(state.breadcrumbs, ...ids),
    counters: withoutKeys(state.counters, ...sids),
    itemRecommendations: withoutKeys(state.itemRecommendations, ...sids),
    failedRecommendations: withoutKeys(state.failedRecommendations, ...sids),
    itemOrdered: withoutKeys(state.itemOrdered, ...sids),
    itemModifierGroup: state.itemModifierGroup && withoutKeys(state.itemModifierGroup, ...ids),
    failedItemModifiers: withoutKeys(state.failedItemModifiers, ...ids),
  };
};

const changePage = (state: CatalogState, itemId: Id, change: ItemPageState): CatalogState => ({
  ...state,
  itemPages: {...state.itemPages, [itemId]: {...state.itemPages[itemId], ...change}},
});

/**
 * Removes the stored item, because its data may be for another city or currency. Keeps an item that
 * an open page shows. Does nothing if `itemSid` contains a sid (see `field`), because items are
 * stored by id.
 */
const removeOutdatedItem = (
  state: CatalogState,
  {field, itemSid: id}: ReturnType<typeof itemPageActions.itemRequestByField>,
): CatalogState => {
  const isShown = Object.values(state.openItems).flat().includes(id);
  if (field === 'sid' || isShown) {
    return state;
  }
  const next = {...state, items: withoutKeys(state.items, id)};
  return changePage(next, id, {isLoaded: false, hasFailed: false, isMissing: false});
};

const storeItem = (state: CatalogState, item: Item): CatalogState => ({
  ...state,
  typeBadges: item.typeBadges ? {...state.typeBadges, ...item.typeBadges} : state.typeBadges,
  items: {...state.items, [item.id]: item},
});

/** Stores an item with only the data for a card, unless its complete data has already loaded. */
const storeCard = (state: CatalogState, {item}: {item: Item}): CatalogState =>
  state.itemPages[item.id]?.isLoaded ? state : storeItem(state, item);

export const itemPageHandlers: CatalogHandlers<typeof itemPageActions> = {
  ITEM_CARD_OPENED: storeCard,
  ITEM_PAGE_OPENED: (state, {itemId, screenKey}) => ({
    ...state,
    openItems: {...state.openItems, [screenKey]: [...(state.openItems[screenKey] ?? []), itemId]},
  }),
  ITEM_REQUEST: (state, {itemId}) =>
    changePage(state, itemId, {isLoading: true, hasFailed: false, isMissing: false}),
  ITEM_REQUEST_BY_FIELD: removeOutdatedItem,
  ITEM_SUCCESS: (state, {data, currencySign}) =>
    changePage(storeItem(state, data), data.id, {isLoading: false, isLoaded: true, currencySign}),
  ITEM_CARD_SUCCESS: (state, {data}) => storeCard(state, {item: data}),
  ITEM_FAILURE: (state, {isEmpty, itemId}) =>
    changePage(state, itemId, {isLoading: false, hasFailed: !isEmpty, isMissing: isEmpty}),
  ITEM_COUNTER_SUCCESS: (state, {data}) =>
    data.item_sid ? {...state, counters: {...state.counters, [data.item_sid]: data}} : state,
  ITEM_DELIVERY_REQUEST: (state, {itemId}) => {
    const delivery = state.itemsViewDelivery[itemId];
    return delivery?.hasFailed
      ? {...state, itemsViewDelivery: withoutKeys(state.itemsViewDelivery, itemId)}
      : state;
  },
  ITEM_DELIVERY_SUCCESS: (state, {data, itemId, scope}) => ({
    ...state,
    itemsViewDelivery: {...state.itemsViewDelivery, [itemId]: {scope, terms: data}},
  }),
  ITEM_DELIVERY_FAILURE: (state, {itemId, scope}) =>
    // Keep the terms that are already visible.
    state.itemsViewDelivery[itemId]?.scope === scope
      ? state
      : {
          ...state,
          itemsViewDelivery: {...state.itemsViewDelivery, [itemId]: {scope, hasFailed: true}},
        },
  ALL_ITEM_RECOMMENDATIONS_REQUEST: (state, {itemSid}) => ({
    ...state,
    failedRecommendations: withoutKeys(state.failedRecommendations, itemSid),
  }),
  ALL_ITEM_RECOMMENDATIONS_SUCCESS: (state, {data, itemSid}) => ({
    ...state,
    itemRecommendations: {...state.itemRecommendations, [itemSid]: data},
  }),
  ALL_ITEM_RECOMMENDATIONS_FAILURE: (state, {itemSid}) => ({
    ...state,
    failedRecommendations: {...state.failedRecommendations, [itemSid]: true},
  }),
  ITEM_MODIFICATION_REQUEST: (state, {itemModificationId, itemId = itemModificationId}) => ({
    ...state,
    loadingVariants: {...state.loadingVariants, [itemId]: itemModificationId},
  }),
  ITEM_MODIFICATION_SUCCESS: storeModification,
  ITEM_MODIFICATION_FAILURE: (state, {itemId}) => ({...endLoading(state, itemId), error: true}),
  ITEM_BREADCRUMBS_SUCCESS: (state, {breadcrumbs, id}) => ({
    ...state,
    breadcrumbs: {...state.breadcrumbs, [id]: breadcrumbs},
  }),
  CLEAR_BREADCRUMBS: (state, {id}) => ({
    ...state,
    breadcrumbs: state.breadcrumbs && withoutKeys(state.breadcrumbs, id),
  }),
  CHECK_ITEM_ORDERED_SUCCESS: (state, {data, itemSid}) => ({
    ...state,
    itemOrdered: {...state.itemOrdered, [itemSid]: data},
  }),
  CLEAR_ITEM_VIEW_DATA: closeItemPage,
  GET_ITEM_MODIFIERS_GROUP_REQUEST: (state, {itemId}) => ({
    ...state,
    failedItemModifiers: withoutKeys(state.failedItemModifiers, itemId),
  }),
  GET_ITEM_MODIFIERS_GROUP_SUCCESS: (state, {data, itemId}) => ({
    ...state,
    itemModifierGroup: {
      ...state.itemModifierGroup,
      [itemId]: (data.items ?? []).filter(({items}) => items?.length),
    },
  }),
  GET_ITEM_MODIFIERS_GROUP_FAILURE: (state, {itemId}) => ({
    ...state,
    failedItemModifiers: {...state.failedItemModifiers, [itemId]: true},
  }),
  PRODUCT_LINKS_SUCCESS: (state, {data, itemId}) => ({
    ...state,
    productLinks: {...state.productLinks, [itemId]: data},
  }),
};

/** Id of the variant that is loading and will replace an item. */
export const selectLoadingVariant = ({catalog}: RootState, itemId: Id): Id | undefined =>
  catalog.loadingVariants[itemId];
export const selectItemById = ({catalog}: RootState, itemId: Id): Partial<Item> =>
  catalog.items[itemId] ?? Constants.object;
export const selectItemPage = ({catalog}: RootState, itemId: Id): ItemPageState =>
  catalog.itemPages[itemId] ?? Constants.object;

/** City, currency and day, as one string. Prices and delivery terms are valid only for these. */
export const selectPriceScope = (state: RootState) =>
  `${getSelectedCityId(state)} ${selectCurrencyName(state)} ${state.stuff.day}`;
/**
 * Returns undefined until the terms for the current city, currency and day have loaded or failed to
 * load.
 */
export const selectDeliveryTerms = (state: RootState, itemId: Id) => {
  const delivery = state.catalog.itemsViewDelivery[itemId];
  return delivery?.scope === selectPriceScope(state) ? delivery : undefined;
};
