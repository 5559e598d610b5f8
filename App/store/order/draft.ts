import type {OrderRecord} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';
import {getHouseKey} from 'App/helpers/delivery/addresses';
import type {FieldErrors} from 'App/helpers/server/errors';
import {createActions, type HandlersOf} from 'App/store/actions';
import {
  beginDraft,
  changeDraft,
  clearDraftErrors,
  type Draft,
  type DraftPatch,
  getField,
  setDraftErrors,
} from 'App/store/draft';
import type {FormCallbacks} from 'App/store/formCallbacks';
import type {OrderState} from 'App/store/order';
import type {RootState} from 'App/store/rootReducer';
import {selectUserID} from 'App/store/user';
import {pick} from 'es-toolkit/object/pick';
import {pickBy} from 'es-toolkit/object/pickBy';
import type {NewOrder, OrderChoices} from './choices';
import {draftUpdateActions, selectIsGuestOrdering, WITHOUT_ORGANIZER} from './draftUpdate';

/** What the buyer chooses and types on the steps of the checkout. */
export type OrderDraftState = {
  draft: Draft<OrderChoices>;
  /** A guest has the checkout open, or had when he signed in. */
  isOfGuest?: boolean;
  /** A guest began with the choices of a placed order: his own, or that of whoever had the phone before him. */
  followsGuest?: boolean;
  /** The user who has lost his session: nobody else goes on with what he has begun. */
  lostSessionUserId?: number;
};

export const INITIAL_ORDER_DRAFT: OrderDraftState = {draft: beginDraft({})};

const ownActions = createActions({
  /** The checkout opens. */
  createOrderData: (order: NewOrder) => ({order}),
  checkoutClosed: () => undefined,
  /** The buyer orders partners' goods alone: they have other ways of delivery, so the chosen one is taken back. */
  setRemoteOrder: () => undefined,
  /** Has the server look at the draft. `extraDataToCheck` goes with it this once. */
  validateOrderRequest: (
    fields: {
      extraDataToCheck?: OrderRecord & {need_delivery_validation?: 0 | 1};
    } & FormCallbacks<void> = {},
  ) => fields,
  validateOrderSuccess: () => undefined,
  /** `seen`: the draft that the server refused. */
  validateOrderFailure: (seen: Draft<OrderChoices>, errors: FieldErrors) => ({seen, errors}),
  /** Has the server check the code for this order; the draft gets it once the server has accepted it. */
  validatePromoCodeRequest: (
    fields: {promoCode: string; orderSum?: number} & FormCallbacks<void>,
  ) => fields,
  validatePromoCodeSuccess: (promoCode: string) => ({promoCode}),
  /** The draft loses the code at once, before the server has deleted it. */
  deletePromoCode: () => undefined,
  /** Without `fields` all errors are cleared. */
  orderClearErrors: (fields?: readonly string[]) => ({fields}),
});

export const orderDraftActions = {...draftUpdateActions, ...ownActions};

type Lifetime =
  /** The next order begins with it, too. */
  | 'always'
  /** It is there again after a look into the cart. */
  | 'untilOrdered'
  /** Each checkout begins without it. */
  | 'inCheckout';

/** How long the buyer's choices hold. */
const LIFETIMES: Record<keyof OrderChoices, Lifetime> = {
  contact_name: 'always',
  contact_phone: 'always',
  contact_email: 'always',
  latin_name: 'always',
  person_type: 'always',
  legalEntity: 'always',
  isCounterpartyChosen: 'always',

  deliveryTypeId: 'always',
  isDeliveryProposed: 'always',
  pickup_point_id: 'always',
  userDeliveryAddress: 'always',
  international_form: 'always',
  kladr_full_address: 'always',
  addressManager: 'always',
  delivery_kladr_id: 'always',
  dadata_info: 'always',
  notify_before: 'always',
  shipments: 'untilOrdered',
  isRemoteOrder: 'inCheckout',
  check_ready: 'inCheckout',

  paymentTypeId: 'always',
  postPaymentId: 'untilOrdered',
  card_data: 'untilOrdered',
  need_save_card: 'untilOrdered',
  isSpendingBonuses: 'untilOrdered',
  promo_code: 'inCheckout',

  comment: 'untilOrdered',
  agreements: 'inCheckout',
  pin_code: 'inCheckout',

  settlement_id: 'inCheckout',
  re_ordering_id: 'inCheckout',
  jp_requests: 'inCheckout',
  jp_purchase_id: 'inCheckout',
  jp_delivery_pickup_id: 'inCheckout',
  jp_delivery_address_id: 'inCheckout',
  jp_delivery_pickup_address: 'inCheckout',
};

/** Fields of the order, each with the choice that it depends on. */
const MADE_BY = {
  legalEntity: 'person_type',
  delivery_dates: 'shipments',
  contact_name: 'latin_name',
  bonus: 'isSpendingBonuses',
} as const satisfies Record<string, keyof OrderChoices>;

/** Drops the errors of such fields once their choice has changed: they were about the choice before. */
const forgiveMade = (draft: Draft<OrderChoices>, {values}: Draft<OrderChoices>) =>
  clearDraftErrors(
    draft,
    Object.entries(MADE_BY).flatMap(([field, choice]) =>
      draft.values[choice] === values[choice] ? [] : field,
    ),
  );

export const changeOrder = (state: OrderState, order: DraftPatch<OrderChoices>): OrderState => {
  const {values} = state.draft;
  const {contact_phone = '', userDeliveryAddress: before, deliveryTypeId} = values;
  // A patch that names a field without a value takes it out, too.
  const after = {...values, ...order};
  const draft = changeDraft(state.draft, {
    // The KLADR id belongs to one house: another address begins without it.
    ...(getHouseKey(after.userDeliveryAddress) !== getHouseKey(before) && {
      delivery_kladr_id: null,
    }),
    // Whether goods of earlier orders come with this one is asked anew for each way of delivery.
    ...(after.deliveryTypeId !== deliveryTypeId && {check_ready: null}),
    ...order,
    ...(order.legalEntity && {legalEntity: {ownership_type_id: 0, ...order.legalEntity}}),
    // Another phone gets a code of its own.
    ...((order.contact_phone ?? contact_phone) !== contact_phone && {pin_code: null}),
    // Another name is written in Latin letters anew.
    ...((order.contact_name ?? values.contact_name) !== values.contact_name && {latin_name: null}),
  });
  return {...state, draft: forgiveMade(draft, state.draft)};
};

/**
 * Notes that the buyer has said himself whom the order is for. A patch that only clears `person_type` or `legalEntity`
 * lets the order follow his active counterparty again.
 */
const chooseCounterparty = (order: DraftPatch<OrderChoices>): DraftPatch<OrderChoices> =>
  'person_type' in order || 'legalEntity' in order
    ? {...order, isCounterpartyChosen: !!(order.person_type || order.legalEntity) || null}
    : order;

/** The error that has staff confirm each order by a code. It stays when a later refusal doesn't repeat it. */
const LASTING = 'is_pin_code_employee_required';

export const orderDraftHandlers = {
  CREATE_ORDER_DATA: (state, {order: {type, ...order}}) => {
    const {values} = state.draft;
    // What an organiser orders for his participants is no part of what he orders for himself.
    const isSameOrder = !state.placedOrder && !order.jp_requests === !values.jp_requests;
    const kept = pickBy(
      values,
      (_choice, name) =>
        LIFETIMES[name] === 'always' || (isSameOrder && LIFETIMES[name] === 'untilOrdered'),
    );
    const begun = beginDraft<OrderChoices>(kept, state.draft);
    const isOfGuest = type === Constants.orderTypes.guest;
    const followsGuest = isOfGuest && (!!state.placedOrder || state.followsGuest);
    const fresh = {
      draft: begun,
      isOfGuest,
      followsGuest,
      placedOrder: undefined,
      progress: undefined,
    };
    // What was kept stays, whatever the account says: the last order's recipient is this one's, too.
    return changeOrder(
      {...state, ...fresh},
      pickBy(order, (_value, name) => !kept[name]),
    );
  },
  CHECKOUT_CLOSED: state => ({...state, isOfGuest: false}),
  UPDATE_ORDER_DATA: (state, {order}) => changeOrder(state, chooseCounterparty(order)),
  PROPOSE_ORDER_DATA: (state, {order, seen}) => {
    const {values} = state.draft;
    const isHeld = Object.entries(seen).every(([name, value]) => getField(values, name) === value);
    return isHeld ? changeOrder(state, order) : state;
  },
  SET_REMOTE_ORDER: state =>
    changeOrder(state, {...WITHOUT_ORGANIZER, isRemoteOrder: true, deliveryTypeId: null}),
  VALIDATE_ORDER_SUCCESS: state => ({...state, draft: clearDraftErrors(state.draft)}),
  VALIDATE_ORDER_FAILURE: (state, {seen, errors}) => ({
    ...state,
    draft: forgiveMade(
      setDraftErrors(state.draft, seen, {...pick(state.draft.errors, [LASTING]), ...errors}),
      seen,
    ),
  }),
  VALIDATE_PROMO_CODE_REQUEST: state => changeOrder(state, {promo_code: null}),
  // Bonuses and a promo code exclude each other.
  VALIDATE_PROMO_CODE_SUCCESS: (state, {promoCode}) =>
    changeOrder(state, {promo_code: promoCode, isSpendingBonuses: null}),
  DELETE_PROMO_CODE: state => changeOrder(state, {promo_code: null}),
  ORDER_CLEAR_ERRORS: (state, {fields}) => ({
    ...state,
    draft: clearDraftErrors(state.draft, fields),
  }),
} satisfies HandlersOf<OrderState, typeof orderDraftActions>;

/** What is kept for a buyer who has lost his session is nobody else's to see. */
export const selectOrderDraft = ({order}: RootState) =>
  order.lostSessionUserId === undefined ? order.draft : INITIAL_ORDER_DRAFT.draft;
/** The buyer's choices; `selectOrder` is the order that comes of them. */
export const orderSelector = (state: RootState) => selectOrderDraft(state).values;
export const getDeliveryTypeId = (state: RootState) => orderSelector(state).deliveryTypeId;
/**
 * Whether only partners' goods are ordered: by the buyer's choice, or since his cart holds no others. What
 * an organiser orders for the participants of his purchase has nothing to do with his cart.
 */
export const isPartnerGoods = (state: RootState): boolean => {
  const {jp_requests, isRemoteOrder} = orderSelector(state);
  const {location, cart} = state;
  const isCartOfPartners = !!location.isPartnerGoodsAvailable && !!cart.info.onlyRemoteGoods;
  return !jp_requests && (!!isRemoteOrder || isCartOfPartners);
};

/** A guest has signed in since he began this order: his cart is another one, which he hasn't seen yet. */
export const selectIsCartUnseen = (state: RootState) =>
  selectIsGuestOrdering(state) && !!selectUserID(state);
