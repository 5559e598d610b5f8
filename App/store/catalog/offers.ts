import type {OfferType, PromotionRecord, VolumeDiscountRecord} from 'App/api/records/catalog';
import type {GiftDiscount} from 'App/api/records/gift';
import type {ListAnswer} from 'App/api/records/list';
import {appendNew} from 'App/helpers/collections';
import {createActions} from 'App/store/actions';
import type {RootState} from 'App/store/rootReducer';
import {type CatalogHandlers, type Id, INITIAL_STATE} from './state';

export const offerActions = createActions({
  getOffersRequest: () => undefined,
  getOffersSuccess: (data: OfferType[]) => ({data}),
  getOffersFailure: () => undefined,
  giftDiscountInfoRequest: (giftDiscountId: Id) => ({giftDiscountId}),
  giftDiscountInfoSuccess: (data: GiftDiscount) => ({data}),
  offerInfoRequest: (offerId: Id) => ({offerId}),
  offerInfoSuccess: (data: Partial<VolumeDiscountRecord>) => ({data}),
  resetOfferInfo: () => undefined,
  volumeDiscountRequest: () => undefined,
  volumeDiscountSuccess: (data: VolumeDiscountRecord[]) => ({data}),
  volumeDiscountFailure: () => undefined,
  /** `offerType` is the type of a tab. */
  promoPageSuccess: (data: ListAnswer<PromotionRecord>, offerType: string) => ({data, offerType}),
  clearPromoPages: () => undefined,
});

export const offerHandlers: CatalogHandlers<typeof offerActions> = {
  GET_OFFERS_SUCCESS: (state, {data}) => ({...state, error: null, offers: data}),
  GET_OFFERS_FAILURE: state => ({...state, error: true, offers: null}),
  GIFT_DISCOUNT_INFO_SUCCESS: (state, {data}) => {
    const discounts = state.giftsDiscount ?? [];
    const index = discounts.findIndex(({id}) => id === data.id);
    return {
      ...state,
      giftsDiscount: index < 0 ? [...discounts, data] : discounts.with(index, data),
    };
  },
  OFFER_INFO_SUCCESS: (state, {data}) => ({...state, offer: data}),
  RESET_OFFER_INFO: state => ({...state, offer: null}),
  VOLUME_DISCOUNT_SUCCESS: (state, {data}) => ({...state, error: null, volumeDiscounts: data}),
  VOLUME_DISCOUNT_FAILURE: state => ({...state, error: true, volumeDiscounts: null}),
  PROMO_PAGE_SUCCESS: (state, {data: {items = [], _meta}, offerType}) => ({
    ...state,
    promoExtraPages: {
      ...state.promoExtraPages,
      [offerType]:
        _meta?.currentPage === 1 ? items : appendNew(state.promoExtraPages[offerType], items),
    },
    promoMetas: {...state.promoMetas, [offerType]: _meta},
  }),
  CLEAR_PROMO_PAGES: state => ({
    ...state,
    promoExtraPages: INITIAL_STATE.promoExtraPages,
    promoMetas: INITIAL_STATE.promoMetas,
  }),
};

export const selectVolumeDiscountDescription = ({catalog}: RootState, discountId: number) =>
  catalog.volumeDiscounts?.find(({id}) => id === discountId)?.description ?? null;
export const selectGiftDiscount = ({catalog}: RootState, discountId: number) =>
  catalog.giftsDiscount?.find(({id}) => id === discountId);
