import type {Fields} from 'App/helpers/server/coerce';

type RefundFile = {uri?: string; name?: string; type?: string};

type BankValue = string | number | boolean | null | undefined;

export type BankAccount = Record<string, BankValue>;

/** Data that the user fills in to get money back. */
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
  /** Bank account of each kind of person, and settings such as `can_save`. */
  bank_detail?: Record<string, BankValue | BankAccount>;
};

/**
 * Person or company that can get a refund. `uri` is the URL of their form, and `successActions`
 * fill in what is known about them.
 */
export type RefundCounterparty = {
  name?: string;
  params?: {
    uri?: string;
    /** Instructions for storing the response. The app doesn't need them. */
    store?: {action?: string; pathForList?: string};
    callback?: {successActions?: {action?: string; params?: Fields}[]};
  };
};
