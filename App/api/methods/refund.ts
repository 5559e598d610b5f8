import type {RefundForm} from 'App/api/records/refund';
import {type ApiRequest, del, type FormFields, get, path, post, put, upload} from 'App/api/request';
import {isRecord} from 'App/helpers/server/coerce';

type RefundResponse = {id?: number; need_confirmation?: boolean; bank_detail?: unknown};

/**
 * Names the form fields as the server expects: `bank_detail[<key>]`, or
 * `bank_detail[<key>][<field>]` for nested objects.
 */
const toBankParts = (details: RefundForm['bank_detail'] = {}): FormFields => {
  const parts: FormFields = {};
  for (const [key, value] of Object.entries(details)) {
    if (!isRecord(value)) {
      parts[`bank_detail[${key}]`] = value;
      continue;
    }
    for (const [field, text] of Object.entries(value)) {
      parts[`bank_detail[${key}][${field}]`] = text;
    }
  }
  return parts;
};

export const refundMethods = {
  /** Sends the refund form. With a `claimId`, the server takes the user from the claim. */
  validateRefundForm: (form: RefundForm, claimId?: number): ApiRequest<RefundResponse> => {
    const url = claimId ? path`/claim/${claimId}/` : '/';
    const options = {headers: {'Tavi-With-Passport': 'true'}};
    const files = Object.fromEntries(
      (['act_of_reconciliation_file', 'refund_application_file', 'passport_file'] as const).flatMap(
        name => {
          const {uri, name: fileName = '', type = ''} = form[name] ?? {};
          return uri ? [[name, {uri, name: fileName, type}]] : [];
        },
      ),
    );
    if (Object.keys(files).length === 0) {
      return post(url, form, options);
    }
    return upload(
      url,
      {
        user_id: claimId ? undefined : form.user_id,
        counterparty_id: form.counterparty_id,
        applicant_counterparty_id: form.applicant_counterparty_id || undefined,
        recipient_name: form.recipient_name || undefined,
        ...files,
        our_legal_entity_id: form.our_legal_entity_id || undefined,
        sum: form.sum || undefined,
        ...toBankParts(form.bank_detail),
      },
      options,
    );
  },

  validateRefundPinCode: (form: object, refundId: number) =>
    put<RefundResponse>(path`/${refundId}/`, form),

  refundPinCodeRepeat: (refundId: number) => get(path`/pin-repeat/${refundId}`),

  refundUpdatePhone: (phone: string, refundId: number) =>
    put(path`/update-phone/${refundId}/`, {phone}),

  getRefundLastBankData: (counterpartyId: number) =>
    get<Pick<RefundForm, 'id' | 'bank_detail'>>(path`/refund-last-bank-detail/${counterpartyId}`),

  clearRefundFormData: (counterpartyId: number) =>
    del(path`/refund-last-bank-detail/${counterpartyId}/`),
};
