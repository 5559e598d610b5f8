import type {BankAccount, RefundForm} from 'App/api/records/refund';
import {withoutKeys} from 'App/helpers/collections';
import {isRecord, toText} from 'App/helpers/server/answers';
import {createActions, type HandlersOf} from 'App/store/actions';
import type {OrderState} from 'App/store/order';
import type {RootState} from 'App/store/rootReducer';
import {mapValues} from 'es-toolkit/object/mapValues';
import {omit} from 'es-toolkit/object/omit';
import {pick} from 'es-toolkit/object/pick';

/** Money back to a bank account. The server composes the form, and its fields write here by their names. */
export type RefundFormState = {
  /** Holds bank accounts: it is never stored on the device, and `secrets.ts` keeps them out of logs. */
  refundFormData: RefundForm;
  /** The accounts that the counterparty used last are on their way. */
  fetchingRefundData: boolean;
  fetchingClear: boolean;
};

const SELLER_ID = 2;

export const REFUND_FORM: RefundFormState = {
  refundFormData: {bank_detail: {}, our_legal_entity_id: SELLER_ID},
  fetchingRefundData: false,
  fetchingClear: false,
};

export const refundFormActions = createActions({
  /** `nameType`: the field belongs to the bank account of that kind of person. */
  addValueToRefundForm: (value: unknown = '', nameType: string | null = null, name = '') => ({
    value,
    nameType,
    name,
  }),
  /** The buyer has found his bank. */
  bankSuggestionsToRefundForm: (nameType: string, value: BankAccount) => ({nameType, value}),
  clearRefundFormFields: (fields: string[]) => ({fields}),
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
  clearFormSuccess: () => undefined,
  clearFormFailure: () => undefined,
});

const changeForm = (
  state: OrderState,
  change: (form: RefundForm) => Partial<RefundForm>,
): OrderState => ({
  ...state,
  refundFormData: {...state.refundFormData, ...change(state.refundFormData)},
});

const changeAccount = (
  state: OrderState,
  type: string,
  change: (account: BankAccount) => BankAccount,
) =>
  changeForm(state, ({bank_detail = {}}) => {
    const account = bank_detail[type];
    return {bank_detail: {...bank_detail, [type]: change(isRecord(account) ? account : {})}};
  });

export const refundFormHandlers: HandlersOf<OrderState, typeof refundFormActions> = {
  ADD_VALUE_TO_REFUND_FORM: (state, {value, nameType, name}) =>
    nameType
      ? changeAccount(state, nameType, account => {
          const text = toText(value);
          return text ? {...account, [name]: text} : withoutKeys(account, name);
        })
      : changeForm(state, () => ({[name]: value})),
  BANK_SUGGESTIONS_TO_REFUND_FORM: (state, {nameType, value}) =>
    // The tax number there is the company's own.
    changeAccount(state, nameType, account => ({
      ...account,
      ...pick(value, ['name', 'bik', 'correspondent_account']),
    })),
  CLEAR_REFUND_FORM_FIELDS: (state, {fields}) => ({
    ...state,
    refundFormData: omit(state.refundFormData, fields as (keyof RefundForm)[]),
  }),

  LAST_REFUND_DATA_REQUEST: state => ({...state, fetchingRefundData: true}),
  // Nobody gets another's account.
  LAST_REFUND_DATA_SUCCESS: (state, {counterpartyId, data}) => ({
    ...(state.refundFormData.counterparty_id === counterpartyId
      ? changeForm(state, ({id = data.id, bank_detail}) => ({
          ...(id && {id}),
          bank_detail: {...bank_detail, ...data.bank_detail},
        }))
      : state),
    fetchingRefundData: false,
  }),
  LAST_REFUND_DATA_FAILURE: state => ({...state, fetchingRefundData: false}),

  CLEAR_FORM_REQUEST: state => ({...state, fetchingClear: true}),
  CLEAR_FORM_SUCCESS: state => ({
    ...changeForm(state, ({bank_detail = {}}) => ({
      bank_detail: mapValues(bank_detail, (account, type) =>
        isRecord(account) ? {bank_detail_type: type} : account,
      ),
    })),
    fetchingClear: false,
  }),
  CLEAR_FORM_FAILURE: state => ({...state, fetchingClear: false}),
};

export const selectRefundForm = ({order}: RootState) => order.refundFormData;
export const getCounterpartyId = (state: RootState) => selectRefundForm(state).counterparty_id;
