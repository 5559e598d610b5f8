import type {Fields} from 'App/helpers/server/coerce';

export type RefundFile = {uri?: string; name?: string; type?: string};

type BankValue = string | number | boolean | null | undefined;

export type BankAccount = Record<string, BankValue>;

/** What the buyer fills in to get money back. */
export type RefundForm = {
  /** Once the server knows of it. */
  id?: number;
  user_id?: number;
  counterparty_id?: number;
  applicant_counterparty_id?: number;
  recipient_name?: string;
  /** Where the code that confirms it goes, if not to the buyer's own. */
  phone?: string;
  act_of_reconciliation_file?: RefundFile | null;
  refund_application_file?: RefundFile | null;
  passport_file?: RefundFile | null;
  our_legal_entity_id?: number;
  sum?: number | string;
  /** The account of each kind of person, and settings such as `can_save`. */
  bank_detail?: Record<string, BankValue | BankAccount>;
};

/** Whom money can go back to, and where his form lies. What follows it writes all that is known of him into the form. */
export type RefundCounterparty = {
  name?: string;
  params?: {
    uri?: string;
    /** For whom the answer is meant. The app knows by itself. */
    store?: {action?: string; pathForList?: string};
    callback?: {successActions?: {action?: string; params?: Fields}[]};
  };
};
