import type {Problem} from 'App/api/ApiResponse';
import type {OfferType, PromotionRecord, VolumeDiscountRecord} from 'App/api/records/catalog';
import type {GiftDiscount} from 'App/api/records/gift';
import type {ListAnswer} from 'App/api/records/list';
import {appendNew} from 'App/helpers/collections';
import {createActions} from 'App/store/actions';
import type {RootState} from 'App/store/rootReducer';
import {type CatalogHandlers, type CatalogState, type Id, INITIAL_STATE} from './state';

/** `offerType` is the type of a tab. */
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
  /** `url` is the tab's own. */
  promoPageRequest: (fields: {offerType: string; url: string; page: number}) => fields,
  promoPageSuccess: (data: ListAnswer<PromotionRecord>, offerType: string) => ({data, offerType}),
  promoPageFailure: (problem: Problem | undefined, offerType: string) => ({problem, offerType}),
  clearPromoPages: () => undefined,
});

const changeTab = (
  state: CatalogState,
  offerType: string,
  tab: CatalogState['promoStates'][string],
): CatalogState => ({...state, promoStates: {...state.promoStates, [offerType]: tab}});

export const offerHandlers: CatalogHandlers<typeof offerActions> = {
  GET_OFFERS_REQUEST: state => ({...state, hasOffersFailed: false}),
  GET_OFFERS_SUCCESS: (state, {data}) => ({...state, offers: data}),
  // The tabs that are there stay.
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
  PROMO_PAGE_REQUEST: (state, {offerType, page}) => changeTab(state, offerType, {askedPage: page}),
  // Nobody waits any more for the promotions of another city.
  PROMO_PAGE_SUCCESS: (state, {data: {items = [], _meta}, offerType}) => {
    const page = state.promoStates[offerType]?.askedPage;
    return page === undefined
      ? state
      : {
          ...changeTab(state, offerType, {}),
          promoExtraPages: {
            ...state.promoExtraPages,
            [offerType]: page === 1 ? items : appendNew(state.promoExtraPages[offerType], items),
          },
          promoMetas: {...state.promoMetas, [offerType]: {currentPage: page, ..._meta}},
        };
  },
  PROMO_PAGE_FAILURE: (state, {problem, offerType}) => {
    const page = state.promoStates[offerType]?.askedPage;
    return page === undefined ? state : changeTab(state, offerType, {failure: {page, problem}});
  },
  CLEAR_PROMO_PAGES: state => ({
    ...state,
    promoExtraPages: INITIAL_STATE.promoExtraPages,
    promoMetas: INITIAL_STATE.promoMetas,
    promoStates: INITIAL_STATE.promoStates,
  }),
};

export const selectVolumeDiscountDescription = ({catalog}: RootState, discountId?: Id) =>
  catalog.volumeDiscounts?.find(({id}) => id === Number(discountId))?.description ?? null;
export const selectGiftDiscount = ({catalog}: RootState, discountId?: Id) =>
  catalog.giftsDiscount?.find(({id}) => id === Number(discountId));
