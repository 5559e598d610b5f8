import type {PageMeta} from 'App/api/records/cart';
import type {
  Breadcrumb,
  Item,
  ItemCounter,
  ItemDeliveryView,
  ItemModifier,
  ProductLink,
  RecommendationStrip,
} from 'App/api/records/item';
import type {ReviewPermission} from 'App/api/records/review';
import {Constants} from 'App/config/Constants';
import {MutableConstants} from 'App/config/MutableConstants';
import {withoutKeys} from 'App/helpers/collections';
import {checkOpenedModifiers} from 'App/helpers/item/items';
import {createActions} from 'App/store/actions';
import type {RootState} from 'App/store/rootReducer';
import {type CatalogHandlers, type CatalogState, type Id, toAnaloguesKey} from './state';

const {analogues: ANALOGUES} = Constants.recommendationTypes;

export const itemPageActions = createActions({
  itemRequest: (
    fields: {
      /** Absent where the item is asked for by its sid. */
      itemId?: Id;
      withoutReviewPhotos?: boolean;
      /** Ask for the item's status after the item, or before it. */
      requestItemStatus?: boolean;
      preventRequestItemStatus?: boolean;
      onSuccess?: (itemId: number) => void;
      listId?: string;
      itemSid?: Id;
    } = {},
  ) => fields,
  itemRequestByField: (field: 'id' | 'sid', itemSid: Id) => ({field, itemSid}),
  itemSuccess: (data: Item) => ({data}),
  /** `isEmpty`: the server doesn't know the item. */
  itemFailure: (isEmpty: boolean, itemId?: Id) => ({isEmpty, itemId}),
  itemCounterRequest: (itemSid: Id) => ({itemSid}),
  itemCounterSuccess: (data: ItemCounter) => ({data}),
  itemDeliveryRequest: (itemId: Id, withoutStatus?: boolean) => ({itemId, withoutStatus}),
  itemDeliverySuccess: (data: ItemDeliveryView, itemId: Id) => ({data, itemId}),
  itemDeliveryFailure: () => undefined,
  accessoriesItemsRequest: (itemId: Id, itemSid: Id) => ({itemId, itemSid}),
  analoguesItemsRequest: (fields: {itemId: Id; itemSid: Id; page?: number}) => fields,
  itemRecommendationsSuccess: (fields: {
    data: Item[];
    itemId: Id;
    recommendationTypes: typeof ANALOGUES | number;
    meta?: PageMeta;
  }) => fields,
  itemRecommendationsFailure: (itemId: Id, itemSid: Id) => ({itemId, itemSid}),
  allItemRecommendationsRequest: (itemSid: Id) => ({itemSid}),
  allItemRecommendationsSuccess: (data: Record<string, RecommendationStrip>, itemSid: Id) => ({
    data,
    itemSid,
  }),
  allItemRecommendationsFailure: () => undefined,
  clearAnalogues: (itemId: Id) => ({itemId}),
  clearItemAccessory: (itemId: Id) => ({itemId}),
  /** With a list the variant takes the item's place in it. */
  itemModificationRequest: (fields: {
    itemModificationId: Id;
    itemListID?: string;
    itemId?: Id;
    shouldAddModifierToCart?: boolean;
    position?: number;
  }) => fields,
  itemModificationSuccess: (fields: {data: Partial<Item>; itemListID?: string; itemId?: Id}) =>
    fields,
  itemModificationFailure: (itemId: Id) => ({itemId}),
  itemBreadcrumbsRequest: (id?: Id, sid?: Id) => ({id, sid}),
  itemBreadcrumbsSuccess: (breadcrumbs: Breadcrumb[], id: Id) => ({breadcrumbs, id}),
  clearBreadcrumbs: (id: Id) => ({id}),
  checkItemOrderedRequest: (itemSid: Id, itemListId?: string) => ({itemSid, itemListId}),
  checkItemOrderedSuccess: (data: ReviewPermission, itemListId: string) => ({data, itemListId}),
  checkItemOrderedFailure: () => undefined,
  clearItemViewData: (itemId: Id, itemListId: string) => ({itemId, itemListId}),
  clearItemOrdered: (userId: Id | undefined, itemListId: string) => ({userId, itemListId}),
  getItemModifiersGroupRequest: (itemId: Id, itemListId: string) => ({itemId, itemListId}),
  getItemModifiersGroupSuccess: (data: {items?: ItemModifier[]}, itemListId: string) => ({
    data,
    itemListId,
  }),
  getItemModifiersGroupFailure: () => undefined,
  productLinksRequest: (itemId: Id) => ({itemId}),
  productLinksSuccess: (data: ProductLink[], itemId: Id) => ({data, itemId}),
});

const storeRecommendations = (
  state: CatalogState,
  {
    data,
    itemId,
    recommendationTypes,
    meta,
  }: ReturnType<typeof itemPageActions.itemRecommendationsSuccess>,
): CatalogState => {
  const next = {...state, fetchingItemRecommendations: false, error: null};
  if (recommendationTypes !== ANALOGUES) {
    return {
      ...next,
      recommendationsAccessory: {...state.recommendationsAccessory, [itemId]: data},
    };
  }
  const loaded = meta?.currentPage === 1 ? [] : (state.analogues[itemId] ?? []);
  return {
    ...next,
    analogues: {...state.analogues, [itemId]: [...loaded, ...data]},
    metas: {...state.metas, [toAnaloguesKey(itemId)]: meta},
  };
};

const endLoading = (state: CatalogState, itemId: Id): CatalogState => ({
  ...state,
  loadingVariants: withoutKeys(state.loadingVariants, itemId),
});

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
  const list = state.itemLists[itemListID];
  const index = list?.findIndex(item => item.id === itemId) ?? -1;
  return !list || index < 0
    ? next
    : {...next, itemLists: {...state.itemLists, [itemListID]: list.with(index, variant)}};
};

/** Drops what a closed page loaded, except what other open pages still show. */
const closeItemPage = (
  state: CatalogState,
  {itemId, itemListId}: ReturnType<typeof itemPageActions.clearItemViewData>,
): CatalogState => {
  const {itemModifiersIds, itemViewScreens} = MutableConstants;
  const {[itemListId]: ownVariants = [], ...variantsOfOthers} = itemModifiersIds;
  checkOpenedModifiers(itemListId);
  const isVariantOfOther = Object.values(variantsOfOthers).some(ids =>
    ids.some(id => String(id) === String(itemId)),
  );
  if (isVariantOfOther) {
    return state;
  }

  const ids =
    ownVariants.length > 0 ? [itemId, ...ownVariants].filter(id => !itemViewScreens[id]) : [itemId];
  const sids = ids.flatMap(id => state.items[id]?.sid ?? []);
  return {
    ...state,
    items: withoutKeys(state.items, ...ids),
    productLinks: state.productLinks && withoutKeys(state.productLinks, ...ids),
    photosReviews: withoutKeys(state.photosReviews, ...ids),
    itemsViewDelivery: withoutKeys(state.itemsViewDelivery, ...ids),
    metas: withoutKeys(state.metas, ...ids),
    reviews: withoutKeys(state.reviews, ...ids),
    emptyItems: state.emptyItems && withoutKeys(state.emptyItems, ...ids),
    counters: withoutKeys(state.counters, ...sids),
    itemRecommendations: withoutKeys(state.itemRecommendations, ...sids),
    itemOrdered: withoutKeys(state.itemOrdered, ...sids),
    itemModifierGroup: state.itemModifierGroup && withoutKeys(state.itemModifierGroup, itemListId),
  };
};

export const itemPageHandlers: CatalogHandlers<typeof itemPageActions> = {
  ITEM_REQUEST: state => ({...state, fetchingItem: true}),
  ITEM_REQUEST_BY_FIELD: state => ({...state, fetchingItem: true}),
  ITEM_SUCCESS: (state, {data}) => ({
    ...state,
    typeBadges: data.typeBadges ? {...state.typeBadges, ...data.typeBadges} : state.typeBadges,
    items: {...state.items, [data.id]: data},
    fetchingItem: false,
    error: null,
  }),
  ITEM_FAILURE: (state, {isEmpty, itemId}) => ({
    ...state,
    fetchingItem: false,
    error: !isEmpty,
    emptyItems: isEmpty && itemId ? {...state.emptyItems, [itemId]: true} : state.emptyItems,
  }),
  ITEM_COUNTER_SUCCESS: (state, {data}) =>
    data.item_sid ? {...state, counters: {...state.counters, [data.item_sid]: data}} : state,
  ITEM_DELIVERY_REQUEST: state => ({...state, fetchingDelivery: true}),
  ITEM_DELIVERY_SUCCESS: (state, {data, itemId}) => ({
    ...state,
    fetchingDelivery: false,
    itemsViewDelivery: {...state.itemsViewDelivery, [itemId]: data},
  }),
  ITEM_DELIVERY_FAILURE: state => ({...state, fetchingDelivery: false, error: true}),
  ACCESSORIES_ITEMS_REQUEST: state => ({...state, fetchingItemRecommendations: true}),
  ANALOGUES_ITEMS_REQUEST: state => ({...state, fetchingItemRecommendations: true}),
  ITEM_RECOMMENDATIONS_SUCCESS: storeRecommendations,
  ITEM_RECOMMENDATIONS_FAILURE: state => ({
    ...state,
    fetchingItemRecommendations: false,
    error: true,
  }),
  ALL_ITEM_RECOMMENDATIONS_SUCCESS: (state, {data, itemSid}) => ({
    ...state,
    itemRecommendations: {...state.itemRecommendations, [itemSid]: data},
    error: null,
  }),
  ALL_ITEM_RECOMMENDATIONS_FAILURE: state => ({...state, error: true}),
  CLEAR_ANALOGUES: (state, {itemId}) => ({
    ...state,
    analogues: {...state.analogues, [itemId]: null},
  }),
  CLEAR_ITEM_ACCESSORY: (state, {itemId}) => ({
    ...state,
    recommendationsAccessory: {...state.recommendationsAccessory, [itemId]: null},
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
  CHECK_ITEM_ORDERED_REQUEST: state => ({...state, fetchingCheckItemOrdered: true}),
  CHECK_ITEM_ORDERED_SUCCESS: (state, {data, itemListId}) => ({
    ...state,
    fetchingCheckItemOrdered: false,
    itemOrdered: {...state.itemOrdered, [itemListId]: data},
  }),
  CHECK_ITEM_ORDERED_FAILURE: state => ({...state, fetchingCheckItemOrdered: false}),
  CLEAR_ITEM_VIEW_DATA: closeItemPage,
  CLEAR_ITEM_ORDERED: (state, {userId, itemListId}) => ({
    ...state,
    itemOrdered: withoutKeys(state.itemOrdered, itemListId),
    reviews: userId && state.reviews[userId] ? {...state.reviews, [userId]: []} : state.reviews,
  }),
  GET_ITEM_MODIFIERS_GROUP_REQUEST: state => ({...state, fetchingItemModifiers: true}),
  GET_ITEM_MODIFIERS_GROUP_SUCCESS: (state, {data, itemListId}) => ({
    ...state,
    itemModifierGroup: {...state.itemModifierGroup, [itemListId]: data.items},
    fetchingItemModifiers: false,
  }),
  GET_ITEM_MODIFIERS_GROUP_FAILURE: state => ({...state, fetchingItemModifiers: false}),
  PRODUCT_LINKS_SUCCESS: (state, {data, itemId}) => ({
    ...state,
    productLinks: {...state.productLinks, [itemId]: data},
  }),
};

/** The variant that is on its way in place of an item. */
export const selectLoadingVariant = ({catalog}: RootState, itemId: Id): Id | undefined =>
  catalog.loadingVariants[itemId];
export const selectItemById = ({catalog}: RootState, itemId: Id): Partial<Item> =>
  catalog.items[itemId] ?? Constants.object;
export const selectItemBySid = ({catalog}: RootState, itemSid: Id): Partial<Item> =>
  Object.values(catalog.items).find(({sid}) => sid === itemSid) ?? Constants.object;
