export type ClaimStep = 'choiceOrders' | 'choiceProducts' | 'choiceReasons' | 'createdClaim';

export type Claim = {
  id: number;
  claim_status?: {id?: number; title?: string; color?: string};
  /** For example "2026-09-04 10:50:34.123456 +0500 UTC". */
  created_at?: string;
  /** Whether the claim is a draft. */
  is_editable?: boolean;
  canCancel?: boolean;
  images?: string[];
  notice?: string;
};

/** Tab in the list of claims, for example all, drafts or under review. */
export type ClaimStatusTab = {id: string; name?: string};

export type ClaimCancelReason = {id: number; name?: string};

/** Article number that can't be claimed, with the reason. */
export type InvalidClaimItem = {sid?: string; error?: string};

/** Texts and settings of the screen around a claim's items. */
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

/** Order with items that can be claimed. */
export type ClaimOrder = {
  id: number;
  selected?: boolean;
  created?: string;
  status?: string;
  info?: string;
  itemsCount?: number;
  items?: {uri?: string}[];
};

/** Item that can be claimed. `id` isn't unique: several orders can contain the same item. */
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

/** `type` is the file extension, such as "jpeg". */
export type ClaimFile = {id: number; url?: string; type?: string; size?: number};

export type ClaimNote = {text?: string; date?: string};

/** Question about a claimed item. The server describes the form control for it. */
export type ClaimItemField = {
  /** Name of the field that stores the answer. */
  key: string;
  /** "fieldset" for the group of quantity fields, "sum" for the total price in this group. */
  type?: string;
  label?: string;
  placeholder?: string;
  value?: string | number;
  disabled?: boolean;
  options?: ClaimFieldOption[];
  fields?: ClaimItemField[];
  minValue?: number;
  maxValue?: number;
  /** Sum and currency sign. */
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
  /** For example "claim-item". */
  entityType?: string;
  sid?: number;
  name?: string;
  orderId?: number;
  imageSrc?: string;
  url?: string;
  isDisabled?: boolean;
  /** Texts from the server: either `labelWithQty`, or `ordered` and `received`. */
  claimInfo?: {reasonTitle?: string; labelWithQty?: string; ordered?: string; received?: string};
  comments?: ClaimNote[];
  answers?: ClaimNote[];
  files?: ClaimFile[];
  /** Questions about the item. Set while the user fills in the reasons. */
  fields?: ClaimItemField[];
  comment?: string;
  notice?: string;
  isFilled?: boolean;
};
