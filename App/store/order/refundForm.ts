import type {BlockRecord} from 'App/api/records/block';
import type {BankAccount, RefundCounterparty, RefundForm} from 'App/api/records/refund';
import {Constants} from 'App/config/Constants';
import {withoutKeys} from 'App/helpers/collections';
import {type Fields, isRecord, toRecord, toRecords, toText} from 'App/helpers/server/coerce';
import type {FieldErrors} from 'App/helpers/server/errors';
import {createActions, type HandlersOf} from 'App/store/actions';
import {
  beginDraft,
  changeDraft,
  clearDraftErrors,
  type Draft,
  type DraftPatch,
  setDraftErrors,
} from 'App/store/draft';
import type {FormCallbacks} from 'App/store/formCallbacks';
import type {OrderState} from 'App/store/order';
import {failQuery, type Query, startQuery} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import {without} from 'es-toolkit/array/without';
import {mapValues} from 'es-toolkit/object/mapValues';
import {pick} from 'es-toolkit/object/pick';

/**
 * Server-driven screens of a refund: who gets the money, the user's own form, the form for another
 * person, and the passport scan.
 */
export type RefundPage = 'counterparties' | 'own' | 'thirdParty' | 'passport';

/**
 * Screen that started the refund (`key`), and the params that it was opened with. When this screen
 * closes, the whole form is cleared.
 */
type RefundOpener = {
  key: string;
  counterpartyId?: number;
  counterpartyName?: string;
  claimId?: number;
};

/**
 * Refund to a bank account. The form is server-driven, and its fields write their values here by
 * name.
 */
export type RefundFormState = {
  /**
   * Contains bank accounts and passport data, so it is never stored on the device, and `secrets.ts`
   * keeps it out of logs.
   */
  refundForm: Draft<RefundForm>;
  refundOpener?: RefundOpener;
  refundPages: {[Page in RefundPage]?: Query<Fields[]>};
  activeCounterparty?: RefundCounterparty;
  /** Whether bank accounts of the form's counterparty are saved on the server. */
  savedAccounts: Query<boolean>;
  /**
   * Values that were filled in for other counterparties, by counterparty id. Cleared when the form
   * closes.
   */
  refundDrafts: Record<string, {form: RefundForm; savedAccounts: Query<boolean>}>;
  /**
   * The form that the server has accepted. If filing the claim fails afterwards, the same form
   * isn't sent again.
   */
  acceptedRefund?: RefundForm;
  /** When the last confirmation code was sent. */
  refundCodeAt: number;
};

/**
 * Result of sending the form: it needs a confirmation code, it was accepted, or its claim was filed
 * too.
 */
export type RefundOutcome = 'code' | 'sent' | 'filed';

const SELLER_ID = 2;

export const INITIAL_REFUND_FORM: RefundFormState = {
  refundForm: beginDraft({bank_detail: {}, our_legal_entity_id: SELLER_ID}),
  refundPages: {},
  savedAccounts: {},
  refundDrafts: {},
  refundCodeAt: 0,
  refundOpener: undefined,
  activeCounterparty: undefined,
  acceptedRefund: undefined,
};

export const refundFormActions = createActions({
  refundFormOpened: (opener: RefundOpener) => opener,
  refundFormClosed: (key: string) => ({key}),
  /**
   * A screen above the form was closed. Clears the values that its fields have written into the
   * form, except the sum.
   */
  refundPageClosed: (page: RefundPage) => ({page}),

  refundPageRequest: (fields: {
    page: RefundPage;
    uri: string;
    params?: Fields;
    queryKey: string;
    /** Actions to dispatch after the screen has loaded. */
    followUps?: {action?: string; params?: Fields}[];
  }) => fields,
  refundPageFailure: (page: RefundPage) => ({page}),
  // Don't rename these actions: the server also uses their names, to handle the responses of
  // requests that it describes.
  counterpartiesSuccess: (data: unknown) => ({data}),
  getRefundForm: (data: unknown) => ({data}),
  getRefundFormThirdParty: (data: unknown) => ({data}),
  scanPassportSuccess: (data: unknown) => ({data}),
  setActiveCounterparty: (data: RefundCounterparty) => ({data}),

  /**
   * `nameType` is the type of bank account that the field belongs to. Null if it isn't part of an
   * account.
   */
  addValueToRefundForm: (value: unknown = '', nameType: string | null = null, name = '') => ({
    value,
    nameType,
    name,
  }),
  /** Fills in the bank that the user has selected from the suggestions. */
  bankSuggestionsToRefundForm: (nameType: string, value: BankAccount) => ({nameType, value}),

  lastRefundDataRequest: (counterpartyId: number) => ({counterpartyId}),
  lastRefundDataSuccess: (
    counterpartyId: number,
    data: Pick<RefundForm, 'id' | 'bank_detail'>,
  ) => ({
    counterpartyId,
    data,
  }),
  lastRefundDataFailure: () => undefined,
  /** Deletes the counterparty's bank accounts that are saved on the server. */
  clearFormRequest: () => undefined,
  clearFormSuccess: (counterpartyId: number) => ({counterpartyId}),

  /** Sends the form from the store, so that this action contains no bank account. */
  validateRefundFormRequest: (reply: FormCallbacks<RefundOutcome>) => reply,
  /** `seen` is the form that the server rejected. */
  validateRefundFormFailure: (seen: Draft<RefundForm>, errors: FieldErrors) => ({seen, errors}),
  refundAccepted: (seen: RefundForm) => ({seen}),
  validateRefundFormPin: (fields: {pin: string} & FormCallbacks<RefundOutcome>) => fields,
  repeatRefundFormPin: (reply: FormCallbacks<void>) => reply,
  refundUpdatePhone: (fields: {phone: string} & FormCallbacks<void>) => fields,
  /**
   * A confirmation code was sent. The first time, pass the id that the server has given the form.
   * Pass the phone number if the user has changed it.
   */
  refundCodeSent: (application: Pick<RefundForm, 'id' | 'phone'> = {}) => ({application}),
});

const beginForm = ({refundForm}: OrderState, values?: RefundForm) =>
  beginDraft({...INITIAL_REFUND_FORM.refundForm.values, ...values}, refundForm);

const changeForm = (state: OrderState, patch: DraftPatch<RefundForm>): OrderState => ({
  ...state,
  refundForm: changeDraft(state.refundForm, patch),
});

const changeAccount = (
  state: OrderState,
  type: string,
  change: (account: BankAccount) => BankAccount,
) => {
  const {bank_detail = {}} = state.refundForm.values;
  const account = bank_detail[type];
  return changeForm(state, {
    bank_detail: {...bank_detail, [type]: change(isRecord(account) ? account : {})},
  });
};

/** Returns the names of all fields on a screen, including those in groups. */
const getFieldNames = (blocks: Fields[] = []): string[] =>
  blocks.flatMap(({props}) => {
    const {name, components} = toRecord(props);
    return [...(toText(name) ? [toText(name)] : []), ...getFieldNames(toRecords(components))];
  });

const changePage = (
  state: OrderState,
  page: RefundPage,
  change: (query: Query<Fields[]>) => Query<Fields[]>,
): OrderState => ({
  ...state,
  refundPages: {...state.refundPages, [page]: change(state.refundPages[page] ?? {})},
});

const storePage = (state: OrderState, page: RefundPage, data: unknown) =>
  changePage(state, page, ({pendingKey, loadedKey}) => ({
    loadedKey: pendingKey ?? loadedKey,
    data: toRecords(data) ?? [],
  }));

/** Whether an account contains anything besides its type, which is always set. */
const isFilled = (account: unknown) => isRecord(account) && Object.keys(account).length > 1;

const hasAccounts = ({bank_detail = {}}: Pick<RefundForm, 'bank_detail'>) =>
  Object.values(bank_detail).some(isFilled);

/**
 * Returns the id of a counterparty. The server sends it only in the action that fills in the form.
 * Don't use the name instead, because it may not be unique.
 */
const getId = ({params}: RefundCounterparty) =>
  toText(
    params?.callback?.successActions?.find(({params: field}) => field?.name === 'counterparty_id')
      ?.params?.value,
  );

export const refundFormHandlers: HandlersOf<OrderState, typeof refundFormActions> = {
  REFUND_FORM_OPENED: (state, {type: _type, ...refundOpener}) => ({
    ...state,
    ...INITIAL_REFUND_FORM,
    // If no form was open, keep the values, because a link may have filled in some of them before.
    refundForm: state.refundOpener ? beginForm(state) : state.refundForm,
    refundOpener,
  }),
  REFUND_FORM_CLOSED: (state, {key}) =>
    state.refundOpener?.key === key
      ? {...state, ...INITIAL_REFUND_FORM, refundForm: beginForm(state)}
      : state,
  REFUND_PAGE_CLOSED: (state, {page}) => {
    // Keep the sum, because the form underneath uses it too.
    const names = without(getFieldNames(state.refundPages[page]?.data), 'sum');
    const fields = page === 'thirdParty' ? [...names, 'applicant_counterparty_id'] : names;
    const {refundForm} = changeForm(state, Object.fromEntries(fields.map(name => [name, null])));
    return {
      ...state,
      refundForm: clearDraftErrors(refundForm),
      refundPages: {...state.refundPages, [page]: undefined},
    };
  },

  // The user's own form and the form for another person share one draft. Clear its errors, so that
  // the second form doesn't show those of the first.
  REFUND_PAGE_REQUEST: (state, {page, queryKey}) =>
    changePage(
      page === 'thirdParty' ? {...state, refundForm: clearDraftErrors(state.refundForm)} : state,
      page,
      query => startQuery(query, queryKey),
    ),
  REFUND_PAGE_FAILURE: (state, {page}) => changePage(state, page, failQuery),
  COUNTERPARTIES_SUCCESS: (state, {data}) => {
    const counterparties: RefundCounterparty[] = toRecords(data) ?? [];
    const {counterpartyId, counterpartyName} = state.refundOpener ?? {};
    const wantedId = toText(counterpartyId);
    return {
      ...storePage(state, 'counterparties', data),
      activeCounterparty:
        counterparties.find(counterparty => wantedId && getId(counterparty) === wantedId) ??
        counterparties.find(({name}) => name && name === counterpartyName) ??
        counterparties[0],
    };
  },
  // If the user has already filled in the form for this counterparty, restore what they entered
  // instead of the server's values.
  GET_REFUND_FORM: (state, {data}) => {
    const id = state.activeCounterparty ? getId(state.activeCounterparty) : '';
    const savedDraft = state.refundDrafts[id];
    const {sum} = state.refundForm.values;
    const nextState = storePage(state, 'own', data);
    return savedDraft
      ? {
          ...changeForm(nextState, {...savedDraft.form, sum}),
          savedAccounts: savedDraft.savedAccounts,
          refundDrafts: withoutKeys(state.refundDrafts, id),
        }
      : nextState;
  },
  GET_REFUND_FORM_THIRD_PARTY: (state, {data}) => storePage(state, 'thirdParty', data),
  SCAN_PASSPORT_SUCCESS: (state, {data}) => storePage(state, 'passport', data),
  // Start with an empty form, so that a refund is never sent with another counterparty's account,
  // name or signed documents. The old values stay in `refundDrafts` until the user selects that
  // counterparty again.
  SET_ACTIVE_COUNTERPARTY: (state, {data}) => {
    const {activeCounterparty: before, refundPages, savedAccounts, refundDrafts} = state;
    const {values: form} = state.refundForm;
    const wasFormLoaded = !!refundPages.own?.data && savedAccounts.pendingKey === undefined;
    // Treat accounts that failed to load as loaded. If they arrived later, they would overwrite
    // what the user has typed.
    const loadedAccounts = {loadedKey: toText(form.counterparty_id), data: savedAccounts.data};
    return {
      ...state,
      activeCounterparty: data,
      refundPages: {...refundPages, own: undefined},
      refundDrafts:
        before && wasFormLoaded
          ? {...refundDrafts, [getId(before)]: {form, savedAccounts: loadedAccounts}}
          : refundDrafts,
      savedAccounts: {},
      refundForm: beginForm(state, pick(form, ['sum'])),
    };
  },

  ADD_VALUE_TO_REFUND_FORM: (state, {value, nameType, name}) =>
    nameType
      ? changeAccount(state, nameType, account => {
          const text = toText(value);
          return text ? {...account, [name]: text} : withoutKeys(account, name);
        })
      : changeForm(state, {[name]: value}),
  BANK_SUGGESTIONS_TO_REFUND_FORM: (state, {nameType, value}) =>
    changeAccount(state, nameType, account => ({
      ...account,
      ...pick(value, ['name', 'bik', 'correspondent_account']),
      // Copy `inn`, the bank's tax number, only to a private person's account. A company's account
      // needs the company's own tax number.
      ...(nameType === 'individual' && pick(value, ['inn'])),
    })),

  LAST_REFUND_DATA_REQUEST: (state, {counterpartyId}) => ({
    ...state,
    savedAccounts: startQuery(state.savedAccounts, String(counterpartyId)),
  }),
  // Ignore the response if the user has selected another counterparty or closed the form in the
  // meantime.
  LAST_REFUND_DATA_SUCCESS: (state, {counterpartyId, data}) => {
    const queryKey = String(counterpartyId);
    return state.savedAccounts.pendingKey === queryKey &&
      toText(state.refundForm.values.counterparty_id) === queryKey
      ? {
          ...changeForm(state, {
            ...(data.id && {id: data.id}),
            bank_detail: {...state.refundForm.values.bank_detail, ...data.bank_detail},
          }),
          savedAccounts: {loadedKey: queryKey, data: hasAccounts(data)},
        }
      : state;
  },
  LAST_REFUND_DATA_FAILURE: state => ({...state, savedAccounts: failQuery(state.savedAccounts)}),

  CLEAR_FORM_SUCCESS: (state, {counterpartyId}) =>
    state.refundForm.values.counterparty_id === counterpartyId
      ? {
          ...changeForm(state, {
            bank_detail: mapValues(state.refundForm.values.bank_detail ?? {}, (account, type) =>
              isRecord(account) ? {bank_detail_type: type} : account,
            ),
          }),
          savedAccounts: {...state.savedAccounts, data: false},
        }
      : {...state, refundDrafts: withoutKeys(state.refundDrafts, String(counterpartyId))},

  VALIDATE_REFUND_FORM_REQUEST: state => ({
    ...state,
    refundForm: clearDraftErrors(state.refundForm),
  }),
  VALIDATE_REFUND_FORM_FAILURE: (state, {seen, errors}) => ({
    ...state,
    refundForm: setDraftErrors(state.refundForm, seen, errors),
  }),
  REFUND_ACCEPTED: (state, {seen}) => ({...state, acceptedRefund: seen}),
  REFUND_CODE_SENT: (state, {application}) => ({
    ...changeForm(state, application),
    refundCodeAt: Date.now(),
  }),
};

export const selectRefundDraft = ({order}: RootState) => order.refundForm;
export const selectRefundForm = (state: RootState) => selectRefundDraft(state).values;
export const getCounterpartyId = (state: RootState) => selectRefundForm(state).counterparty_id;
/** Phone number that the confirmation codes are sent to. */
export const selectRefundPhone = (state: RootState) =>
  selectRefundForm(state).phone ?? state.user.user?.phone ?? '';
export const selectRefundClaimId = ({order}: RootState) => order.refundOpener?.claimId;
export const selectRefundPage = ({order}: RootState, page: RefundPage): Query<BlockRecord[]> =>
  order.refundPages[page] ?? Constants.object;
export const selectRefundCounterparties = ({order}: RootState): RefundCounterparty[] =>
  order.refundPages.counterparties?.data ?? Constants.array;

export const isEmptyRefund = (form: RefundForm) =>
  !hasAccounts(form) &&
  !form.recipient_name &&
  !form.refund_application_file &&
  !form.act_of_reconciliation_file &&
  !form.passport_file;
