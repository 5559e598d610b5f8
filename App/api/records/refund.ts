import type {Fields} from 'App/helpers/server/coerce';

type RefundFile = {uri?: string; name?: string; type?: string};

type BankValue = string | number | boolean | null | undefined;

export type BankAccount = Record<string, BankValue>;

export type RefundForm = {
  /** Set by the server. */
  id?: number;
  user_id?: number;
  counterparty_id?: number;
  applicant_counterparty_id?: number;
  recipient_name?: string;
  /** Phone number for the confirmation code, if it isn't the user's own. */
  phone?: string;
  act_of_reconciliation_file?: RefundFile | null;
  refund_application_file?: RefundFile | null;
  passport_file?: RefundFile | null;
  our_legal_entity_id?: number;
  sum?: number | string;
  /** Bank accounts by type, such as "individual" or "entity", and settings such as `can_save`. */
  bank_detail?: Record<string, BankValue | BankAccount>;
};

/**
 * Person or company that can get a refund. `uri` is the URL of the refund form. `successActions`
 * prefill fields of this form, such as `counterparty_id`.
 */
export type RefundCounterparty = {
  name?: string;
  params?: {
    uri?: string;
    /** Sent by the server, but not used by the app. */
    store?: {action?: string; pathForList?: string};
    callback?: {successActions?: {action?: string; params?: Fields}[]};
  };
};
