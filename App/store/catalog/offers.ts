import type {OfferType, PromotionRecord, VolumeDiscountRecord} from 'App/api/records/catalog';
import type {GiftDiscount} from 'App/api/records/gift';
import type {ListResponse} from 'App/api/records/list';
import {Constants} from 'App/config/Constants';
import {createActions} from 'App/store/actions';
import {changeList, failPage, requestPage, storePage} from 'App/store/pagedList';
import type {RootState} from 'App/store/rootReducer';
import type {CatalogHandlers, CatalogState, Id, PagedPromotions} from './state';

/** `offerType` is the type of a tab with promotions. */
export const offerActions = createActions({
  getOffersRequest: () => undefined,
  getOffersSuccess: (data: OfferType[]) => ({data}),
  getOffersFailure: () => undefined,
  giftDiscountInfoRequest: (giftDiscountId: Id) => ({giftDiscountId}),
  giftDiscountInfoSuccess: (data: GiftDiscount) => ({data}),
  offerInfoRequest: (offerId: Id) => ({offerId}),
  offerInfoSuccess: (data: Partial<VolumeDiscountRecord>, offerId: Id) => ({data, offerId}),
  volumeDiscountRequest: () => undefined,
  volumeDiscountSuccess: (data: VolumeDiscountRecord[]) => ({data}),
  /** `url` is the address from which the tab loads its promotions. */
  promoPageRequest: (fields: {
    offerType: string;
    url: string;
    page: number;
    /** Contains everything that the response depends on. */
    queryKey: string;
  }) => fields,
  promoPageSuccess: (data: ListResponse<PromotionRecord>, offerType: string) => ({data, offerType}),
  promoPageFailure: (offerType: string) => ({offerType}),
});

const changeTab = (
  state: CatalogState,
  offerType: string,
  change: (pages: PagedPromotions) => PagedPromotions,
): CatalogState => ({
  ...state,
  promoExtraPages: changeList(state.promoExtraPages, offerType, change),
});

export const offerHandlers: CatalogHandlers<typeof offerActions> = {
  GET_OFFERS_REQUEST: state => ({...state, hasOffersFailed: false}),
  GET_OFFERS_SUCCESS: (state, {data}) => ({...state, offers: data}),
  // Keep the tabs that have already loaded.
  GET_OFFERS_FAILURE: state => ({...state, hasOffersFailed: true}),
  GIFT_DISCOUNT_INFO_SUCCESS: (state, {data}) => {
    const discounts = state.giftsDiscount ?? [];
    const index = discounts.findIndex(({id}) => id === data.id);
    return {
      ...state,
      giftsDiscount: index < 0 ? [...discounts, data] : discounts.with(index, data),
    };
  },
  OFFER_INFO_SUCCESS: (state, {data, offerId}) => ({
    ...state,
    offer: {...state.offer, [offerId]: data},
  }),
  VOLUME_DISCOUNT_SUCCESS: (state, {data}) => ({...state, volumeDiscounts: data}),
  PROMO_PAGE_REQUEST: (state, {offerType, ...request}) =>
    changeTab(state, offerType, pages => requestPage(pages, request)),
  PROMO_PAGE_SUCCESS: (state, {data: {items, _meta}, offerType}) =>
    changeTab(state, offerType, pages => storePage(pages, {items, meta: _meta})),
  PROMO_PAGE_FAILURE: (state, {offerType}) => changeTab(state, offerType, failPage),
};

export const selectPromotions = ({catalog}: RootState, offerType: string): PagedPromotions =>
  catalog.promoExtraPages[offerType] ?? Constants.object;
export const selectVolumeDiscountDescription = ({catalog}: RootState, discountId?: Id) =>
  catalog.volumeDiscounts?.find(({id}) => id === Number(discountId))?.description ?? null;
export const selectGiftDiscount = ({catalog}: RootState, discountId?: Id) =>
  catalog.giftsDiscount?.find(({id}) => id === Number(discountId));
