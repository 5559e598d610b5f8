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

export type OrderDraftState = {
  draft: Draft<OrderChoices>;
  /** Set while a guest has the checkout open. Stays set if they sign in there. */
  isGuestCheckout?: boolean;
  /**
   * Set if a guest's draft started with the choices of an already placed order. That order may be
   * another person's, so the draft is cleared when the guest signs in.
   */
  copiesPlacedOrder?: boolean;
  /** Id of the user whose session was lost. Only this user gets the draft back after signing in. */
  lostSessionUserId?: number;
};

export const INITIAL_ORDER_DRAFT: OrderDraftState = {draft: beginDraft({})};

const checkoutActions = createActions({
  /** Starts a new draft. Dispatched when the checkout opens. */
  createOrderData: (order: NewOrder) => ({order}),
  checkoutClosed: () => undefined,
  /**
   * Limits the order to the partners' items. They have other delivery methods, so the chosen one is
   * cleared.
   */
  setRemoteOrder: () => undefined,
  /** Validates the draft on the server. `extraDataToCheck` is added to this request only. */
  validateOrderRequest: (
    fields: {
      extraDataToCheck?: OrderRecord & {need_delivery_validation?: 0 | 1};
    } & FormCallbacks<void> = {},
  ) => fields,
  validateOrderSuccess: () => undefined,
  /** `seen` is the draft that the server rejected. */
  validateOrderFailure: (seen: Draft<OrderChoices>, errors: FieldErrors) => ({seen, errors}),
  /**
   * Checks a promo code for this order on the server. The code is added to the draft once the
   * server accepts it.
   */
  validatePromoCodeRequest: (
    fields: {promoCode: string; orderSum?: number} & FormCallbacks<void>,
  ) => fields,
  validatePromoCodeSuccess: (promoCode: string) => ({promoCode}),
  /**
   * Removes the promo code from the draft immediately, without waiting for the server to delete it.
   */
  deletePromoCode: () => undefined,
  /** Clears the errors of these fields, or all errors if `fields` is omitted. */
  orderClearErrors: (fields?: readonly string[]) => ({fields}),
});

export const orderDraftActions = {...draftUpdateActions, ...checkoutActions};

type Lifetime =
  /** Kept for the next order. */
  | 'always'
  /** Kept if the user leaves and reopens the checkout. Cleared after the order is placed. */
  | 'untilOrdered'
  /** Cleared each time the checkout opens. */
  | 'inCheckout';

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

const DEPENDS_ON = {
  legalEntity: 'person_type',
  delivery_dates: 'shipments',
  contact_name: 'latin_name',
  bonus: 'isSpendingBonuses',
} as const satisfies Record<string, keyof OrderChoices>;

/** Clears a field's errors if the choice that it depends on (`DEPENDS_ON`) has changed. */
const clearDependentErrors = (draft: Draft<OrderChoices>, {values}: Draft<OrderChoices>) =>
  clearDraftErrors(
    draft,
    Object.entries(DEPENDS_ON).flatMap(([field, choice]) =>
      draft.values[choice] === values[choice] ? [] : field,
    ),
  );

/** Applies a patch to the draft, and clears choices that no longer fit. */
export const changeOrder = (state: OrderState, order: DraftPatch<OrderChoices>): OrderState => {
  const {values} = state.draft;
  const {contact_phone: oldPhone = '', contact_name: oldName} = values;
  // Values after the patch. Null and undefined in the patch clear a field.
  const after = {...values, ...order};
  const patch = {...order};
  if (getHouseKey(after.userDeliveryAddress) !== getHouseKey(values.userDeliveryAddress)) {
    // Clear the KLADR id (address register), because it identifies one house. Keep a new id.
    patch.delivery_kladr_id = order.delivery_kladr_id ?? null;
  }
  if (after.deliveryTypeId !== values.deliveryTypeId) {
    // Ask again whether to include items from earlier orders, unless `order` contains the answer.
    patch.check_ready = order.check_ready ?? null;
  }
  if (order.legalEntity) {
    patch.legalEntity = {ownership_type_id: 0, ...order.legalEntity};
  }
  if ((order.contact_phone ?? oldPhone) !== oldPhone) {
    // Clear the confirmation code, because it is valid only for the old number.
    patch.pin_code = null;
  }
  if ((order.contact_name ?? oldName) !== oldName) {
    // Clear the Latin spelling of the old name, so that the new name is transliterated.
    patch.latin_name = null;
  }
  const draft = changeDraft(state.draft, patch);
  return {...state, draft: clearDependentErrors(draft, state.draft)};
};

/**
 * Records whether the user has chosen who the order is for. If the patch only clears `person_type`
 * or `legalEntity`, the order uses the user's active counterparty again.
 */
const chooseCounterparty = (order: DraftPatch<OrderChoices>): DraftPatch<OrderChoices> =>
  'person_type' in order || 'legalEntity' in order
    ? {...order, isCounterpartyChosen: !!(order.person_type || order.legalEntity) || null}
    : order;

/**
 * Error that makes employees confirm each order with a code from a push notification. Keep it even
 * if a later rejection, for example of a wrong code, doesn't repeat it. Otherwise, the app would
 * ask for a code that was sent to the phone number.
 */
const EMPLOYEE_CODE_ERROR = 'is_pin_code_employee_required';

export const orderDraftHandlers = {
  CREATE_ORDER_DATA: (state, {order: {type, ...order}}) => {
    const {values} = state.draft;
    // Don't keep `untilOrdered` choices between an organiser's own order and their order for
    // participants.
    const isSameOrder = !state.placedOrder && !order.jp_requests === !values.jp_requests;
    const keptChoices = pickBy(
      values,
      (_choice, name) =>
        LIFETIMES[name] === 'always' || (isSameOrder && LIFETIMES[name] === 'untilOrdered'),
    );
    const newDraft = beginDraft<OrderChoices>(keptChoices, state.draft);
    const isGuestCheckout = type === Constants.orderTypes.guest;
    const copiesPlacedOrder = isGuestCheckout && (!!state.placedOrder || state.copiesPlacedOrder);
    const newState = {
      draft: newDraft,
      isGuestCheckout,
      copiesPlacedOrder,
      placedOrder: undefined,
      progress: undefined,
    };
    // Prefer saved choices to the account's data, so that the last order's recipient is kept.
    return changeOrder(
      {...state, ...newState},
      pickBy(order, (_value, name) => !keptChoices[name]),
    );
  },
  CHECKOUT_CLOSED: state => ({...state, isGuestCheckout: false}),
  UPDATE_ORDER_DATA: (state, {order}) => changeOrder(state, chooseCounterparty(order)),
  PROPOSE_ORDER_DATA: (state, {order, seen}) => {
    const {values} = state.draft;
    const isUnchanged = Object.entries(seen).every(
      ([name, value]) => getField(values, name) === value,
    );
    return isUnchanged ? changeOrder(state, order) : state;
  },
  SET_REMOTE_ORDER: state =>
    changeOrder(state, {...WITHOUT_ORGANIZER, isRemoteOrder: true, deliveryTypeId: null}),
  VALIDATE_ORDER_SUCCESS: state => ({...state, draft: clearDraftErrors(state.draft)}),
  VALIDATE_ORDER_FAILURE: (state, {seen, errors}) => ({
    ...state,
    draft: clearDependentErrors(
      setDraftErrors(state.draft, seen, {
        ...pick(state.draft.errors, [EMPLOYEE_CODE_ERROR]),
        ...errors,
      }),
      seen,
    ),
  }),
  VALIDATE_PROMO_CODE_REQUEST: state => changeOrder(state, {promo_code: null}),
  // Stop spending bonuses, because bonuses and a promo code can't be used together.
  VALIDATE_PROMO_CODE_SUCCESS: (state, {promoCode}) =>
    changeOrder(state, {promo_code: promoCode, isSpendingBonuses: null}),
  DELETE_PROMO_CODE: state => changeOrder(state, {promo_code: null}),
  ORDER_CLEAR_ERRORS: (state, {fields}) => ({
    ...state,
    draft: clearDraftErrors(state.draft, fields),
  }),
} satisfies HandlersOf<OrderState, typeof orderDraftActions>;

/**
 * The draft order. Empty while a draft is kept for a user whose session was lost, so that nobody
 * else sees it.
 */
export const selectOrderDraft = ({order}: RootState) =>
  order.lostSessionUserId === undefined ? order.draft : INITIAL_ORDER_DRAFT.draft;
/** The user's choices. `selectOrder` returns the complete order that is built from them. */
export const orderSelector = (state: RootState) => selectOrderDraft(state).values;
export const getDeliveryTypeId = (state: RootState) => orderSelector(state).deliveryTypeId;
/**
 * Whether the order has only partners' items, either by the user's choice or because the cart has
 * no others. Always false when an organiser orders for participants, because those items aren't in
 * the cart.
 */
export const isPartnerGoods = (state: RootState): boolean => {
  const {jp_requests, isRemoteOrder} = orderSelector(state);
  const {location, cart} = state;
  const isCartOfPartners = !!location.isPartnerGoodsAvailable && !!cart.info.onlyRemoteGoods;
  return !jp_requests && (!!isRemoteOrder || isCartOfPartners);
};

/**
 * Whether a guest has signed in during the checkout. Their cart is now a different one, which they
 * haven't seen yet.
 */
export const selectHasSignedInAtCheckout = (state: RootState) =>
  selectIsGuestOrdering(state) && !!selectUserID(state);
