/** Steps of the claim wizard. */
export type ClaimStep = 'choiceOrders' | 'choiceProducts' | 'choiceReasons' | 'createdClaim';

export type Claim = {
  id: number;
  claim_status?: {id?: number; title?: string; color?: string};
  /** "2026-09-04 10:50:34.123456 +0500 UTC" */
  created_at?: string;
  /** A draft. */
  is_editable?: boolean;
  canCancel?: boolean;
  images?: string[];
  notice?: string;
};

/** A list of the user's claims: all, drafts, those under review … */
export type ClaimStatusTab = {id: string; name?: string};

export type ClaimCancelReason = {id: number; name?: string};

/** An article number that can't be claimed, and why. */
export type InvalidClaimItem = {sid?: string; error?: string};

/** What stands above the items of a claim. */
export type ClaimPageView = {
  id: number;
  title?: string;
  subtitle?: string;
  info?: string;
  infoLink?: string;
  step?: {previous?: ClaimStep; current?: ClaimStep; next?: ClaimStep};
  canCancel?: boolean;
  canDelete?: boolean;
  showSearchField?: boolean;
  status?: {fields?: {value?: string}[]};
  notice?: string;
  created_at?: string;
};

/** An order whose goods can be claimed. */
export type ClaimOrder = {
  id: number;
  selected?: boolean;
  created?: string;
  status?: string;
  info?: string;
  itemsCount?: number;
  items?: {uri?: string}[];
};

/** An item that can be claimed; the same item may stand in several orders. */
export type ClaimOrderItem = {
  id: number;
  orderId?: number;
  sid?: number;
  name?: string;
  qty?: string;
  price?: number;
  imageSrc?: string;
  isSelected?: boolean;
  isDisabled?: boolean;
  otherClaim?: {text?: string; claimIds?: number[]};
};

/** `type`: the extension, such as "jpeg". */
export type ClaimFile = {id: number; url?: string; type?: string; size?: number};

export type ClaimNote = {text?: string; date?: string};

/** A question about a claimed item; the server describes the control for it. */
export type ClaimItemField = {
  /** The field that the answer is saved in. */
  key: string;
  /** "fieldset" for a group of quantities, "sum" for the group's sum. */
  type?: string;
  label?: string;
  placeholder?: string;
  value?: string | number;
  disabled?: boolean;
  options?: ClaimFieldOption[];
  fields?: ClaimItemField[];
  minValue?: number;
  maxValue?: number;
  /** The amount and its unit. */
  values?: string[];
};

export type ClaimFieldOption = {
  id: number | string;
  name?: string;
  selected?: boolean;
  disabled?: boolean;
};

export type ClaimedItem = {
  id: number;
  /** "claim-item". */
  entityType?: string;
  sid?: number;
  name?: string;
  orderId?: number;
  imageSrc?: string;
  url?: string;
  isDisabled?: boolean;
  /** As the server writes it: either all in one, or what was ordered and what came. */
  claimInfo?: {reasonTitle?: string; labelWithQty?: string; ordered?: string; received?: string};
  comments?: ClaimNote[];
  answers?: ClaimNote[];
  files?: ClaimFile[];
  /** While the reasons are filled in. */
  fields?: ClaimItemField[];
  comment?: string;
  notice?: string;
  isFilled?: boolean;
};
