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

/** What the server composes: the choice of whom to refund, the forms, and the page for a passport. */
export type RefundPage = 'counterparties' | 'own' | 'thirdParty' | 'passport';

/** The page that opened the form: when it closes, the whole form is cleared. */
type RefundOpener = {
  key: string;
  counterpartyId?: number;
  counterpartyName?: string;
  claimId?: number;
};

/** Money back to a bank account. The server composes the form, and its fields write here by their names. */
export type RefundFormState = {
  /** Holds bank accounts and passports: it is never stored on the device, and `secrets.ts` keeps them out of logs. */
  refundForm: Draft<RefundForm>;
  refundOpener?: RefundOpener;
  refundPages: {[Page in RefundPage]?: Query<Fields[]>};
  activeCounterparty?: RefundCounterparty;
  /** Whether the server has saved accounts of the form's counterparty. */
  savedAccounts: Query<boolean>;
  /** What was filled in for other counterparties, by their id, until the form closes. */
  refundDrafts: Record<string, {form: RefundForm; savedAccounts: Query<boolean>}>;
  /** The shop has taken exactly this form: it needn't be sent again when its claim couldn't be filed. */
  acceptedRefund?: RefundForm;
  /** When the last code for it went out. */
  refundCodeAt: number;
};

/** What comes of a sent form: a code has to confirm it, it is done, or its claim has been filed, too. */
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
  /** A page over the form has closed: what its fields have written into the form is dropped. */
  refundPageClosed: (page: RefundPage) => ({page}),

  refundPageRequest: (fields: {
    page: RefundPage;
    uri: string;
    params?: Fields;
    queryKey: string;
    /** Actions to dispatch once the page is there. */
    followUps?: {action?: string; params?: Fields}[];
  }) => fields,
  refundPageFailure: (page: RefundPage) => ({page}),
  // Servers name these actions, too: they take the answers to requests that a server describes.
  counterpartiesSuccess: (data: unknown) => ({data}),
  getRefundForm: (data: unknown) => ({data}),
  getRefundFormThirdParty: (data: unknown) => ({data}),
  scanPassportSuccess: (data: unknown) => ({data}),
  setActiveCounterparty: (data: RefundCounterparty) => ({data}),

  /** `nameType`: the field belongs to the bank account of that kind of person. */
  addValueToRefundForm: (value: unknown = '', nameType: string | null = null, name = '') => ({
    value,
    nameType,
    name,
  }),
  /** The buyer has found his bank. */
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
  /** Deletes what the server has saved of the counterparty's accounts. */
  clearFormRequest: () => undefined,
  clearFormSuccess: (counterpartyId: number) => ({counterpartyId}),

  /** Sends the form that is in the store, so that no action holds an account. */
  validateRefundFormRequest: (reply: FormCallbacks<RefundOutcome>) => reply,
  /** `seen`: the form that the server refused. */
  validateRefundFormFailure: (seen: Draft<RefundForm>, errors: FieldErrors) => ({seen, errors}),
  refundAccepted: (seen: RefundForm) => ({seen}),
  validateRefundFormPin: (fields: {pin: string} & FormCallbacks<RefundOutcome>) => fields,
  repeatRefundFormPin: (reply: FormCallbacks<void>) => reply,
  refundUpdatePhone: (fields: {phone: string} & FormCallbacks<void>) => fields,
  /** For the application with this id, to this phone. */
  refundCodeSent: (application: Pick<RefundForm, 'id' | 'phone'> = {}) => ({application}),
});

const beginForm = ({refundForm}: OrderState, known?: RefundForm) =>
  beginDraft({...INITIAL_REFUND_FORM.refundForm.values, ...known}, refundForm);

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

/** The names of a page's fields, also of those within groups. */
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

/** Whether an account has more than its kind, which is always there. */
const isFilled = (account: unknown) => isRecord(account) && Object.keys(account).length > 1;

const hasAccounts = ({bank_detail = {}}: Pick<RefundForm, 'bank_detail'>) =>
  Object.values(bank_detail).some(isFilled);

/** Names may be shared: a counterparty is known by the id that his form begins with. */
const getId = ({params}: RefundCounterparty) =>
  toText(
    params?.callback?.successActions?.find(({params: field}) => field?.name === 'counterparty_id')
      ?.params?.value,
  );

export const refundFormHandlers: HandlersOf<OrderState, typeof refundFormActions> = {
  REFUND_FORM_OPENED: (state, {type: _type, ...refundOpener}) => ({
    ...state,
    ...INITIAL_REFUND_FORM,
    // A link may have written something into the form before it opened.
    refundForm: state.refundOpener ? beginForm(state) : state.refundForm,
    refundOpener,
  }),
  REFUND_FORM_CLOSED: (state, {key}) =>
    state.refundOpener?.key === key
      ? {...state, ...INITIAL_REFUND_FORM, refundForm: beginForm(state)}
      : state,
  REFUND_PAGE_CLOSED: (state, {page}) => {
    // The sum stays: the form below uses it, too.
    const names = without(getFieldNames(state.refundPages[page]?.data), 'sum');
    const fields = page === 'thirdParty' ? [...names, 'applicant_counterparty_id'] : names;
    const {refundForm} = changeForm(state, Object.fromEntries(fields.map(name => [name, null])));
    return {
      ...state,
      refundForm: clearDraftErrors(refundForm),
      refundPages: {...state.refundPages, [page]: undefined},
    };
  },

  // Errors in the buyer's own form don't concern another person's, which opens over it.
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
    const wanted = toText(counterpartyId);
    return {
      ...storePage(state, 'counterparties', data),
      activeCounterparty:
        counterparties.find(counterparty => wanted && getId(counterparty) === wanted) ??
        counterparties.find(({name}) => name && name === counterpartyName) ??
        counterparties[0],
    };
  },
  // What was typed for this counterparty replaces the server's values, which came again with the form.
  GET_REFUND_FORM: (state, {data}) => {
    const id = state.activeCounterparty ? getId(state.activeCounterparty) : '';
    const left = state.refundDrafts[id];
    const {sum} = state.refundForm.values;
    const opened = storePage(state, 'own', data);
    return left
      ? {
          ...changeForm(opened, {...left.form, sum}),
          savedAccounts: left.savedAccounts,
          refundDrafts: withoutKeys(state.refundDrafts, id),
        }
      : opened;
  },
  GET_REFUND_FORM_THIRD_PARTY: (state, {data}) => storePage(state, 'thirdParty', data),
  SCAN_PASSPORT_SUCCESS: (state, {data}) => storePage(state, 'passport', data),
  // The form begins anew, so that nobody's account, name or signed paper goes out with the refund of another. What was
  // filled in waits in `refundDrafts` until its counterparty is chosen again.
  SET_ACTIVE_COUNTERPARTY: (state, {data}) => {
    const {activeCounterparty: before, refundPages, savedAccounts, refundDrafts} = state;
    const {values: form} = state.refundForm;
    const wasFilledIn = !!refundPages.own?.data && savedAccounts.pendingKey === undefined;
    // Accounts that failed to load count as answered, too: coming later, they would replace what was typed.
    const settled = {loadedKey: toText(form.counterparty_id), data: savedAccounts.data};
    return {
      ...state,
      activeCounterparty: data,
      refundPages: {...refundPages, own: undefined},
      refundDrafts:
        before && wasFilledIn
          ? {...refundDrafts, [getId(before)]: {form, savedAccounts: settled}}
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
      // A company's account has the company's own tax number, not the bank's.
      ...(nameType === 'individual' && pick(value, ['inn'])),
    })),

  LAST_REFUND_DATA_REQUEST: (state, {counterpartyId}) => ({
    ...state,
    savedAccounts: startQuery(state.savedAccounts, String(counterpartyId)),
  }),
  // Dropped if another counterparty was chosen meanwhile, or the form has closed.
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
/** The phone that gets the form's codes. */
export const selectRefundPhone = (state: RootState) =>
  selectRefundForm(state).phone ?? state.user.user?.phone ?? '';
export const selectRefundClaimId = ({order}: RootState) => order.refundOpener?.claimId;
export const selectRefundPage = ({order}: RootState, page: RefundPage): Query<BlockRecord[]> =>
  order.refundPages[page] ?? Constants.object;
export const selectRefundCounterparties = ({order}: RootState): RefundCounterparty[] =>
  order.refundPages.counterparties?.data ?? Constants.array;

/** Nothing was filled in, and no file was attached. */
export const isEmptyRefund = (form: RefundForm) =>
  !hasAccounts(form) &&
  !form.recipient_name &&
  !form.refund_application_file &&
  !form.act_of_reconciliation_file &&
  !form.passport_file;
