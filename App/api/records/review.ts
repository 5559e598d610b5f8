export type ReviewPhoto = {
  id: number;
  item_comment_id?: number;
  created_at?: string;
  file_path_url?: string;
  /** Location of the uploaded file on the device. */
  path?: string;
};

export type ReviewedItem = {id?: number; sid?: number; name?: string; photoUrl?: string};

export type ItemReview = {
  id: number;
  item?: ReviewedItem;
  /** 1 to 5 stars. */
  ratingId?: number;
  message?: string;
  isAnonymously?: boolean;
  createdAt?: string;
  userId?: number;
  userName: string;
  /** One of `Constants.reviewStatusTypes`, or 0 without a status. */
  itemCommentStatusId: number;
  itemCommentStatus: string;
  photos?: ReviewPhoto[];
  hasItemPurchased?: boolean;
  likes?: number;
  dislikes?: number;
  userReaction?: ReviewReaction | null;
  /** The marketplace's reply. */
  messageReply?: string;
  moderatorComment?: string;
  notRated?: boolean;
  modifier_info?: {text?: string};
  modifiers_info?: {modifiers?: string[]};
  onlyRatingReview?: boolean;
};

/** Photo from one of an item's reviews. */
export type PhotoReview = {id: number; reviewId?: number; src?: string};

/** Bought item that the user hasn't reviewed yet. */
export type EvaluationItem = {itemId: number; sid?: number; name?: string; imgUrl?: string};

export type ReviewPermission = {
  userCanWriteReview?: boolean;
  canUserEditReview?: boolean;
  onlyRatingReview?: boolean;
};

export type ReviewReaction = {id?: number; is_like?: boolean};
