export type ReviewPhoto = {
  id: number;
  item_comment_id?: number;
  created_at?: string;
  file_path_url?: string;
  /** The file on the device that was sent. */
  path?: string;
};

export type ReviewedItem = {id?: number; sid?: number; name?: string; photoUrl?: string};

/** What a buyer wrote about an item. */
export type ItemReview = {
  id: number;
  item?: ReviewedItem;
  /** Stars, 1 to 5. */
  ratingId?: number;
  message?: string;
  isAnonymously?: boolean;
  createdAt?: string;
  userId?: number;
  userName: string;
  /** One of the constants' `reviewStatusTypes`; 0 without a status. */
  itemCommentStatusId: number;
  itemCommentStatus: string;
  photos?: ReviewPhoto[];
  hasItemPurchased?: boolean;
  likes?: number;
  dislikes?: number;
  userReaction?: ReviewReaction | null;
  /** The marketplace's answer. */
  messageReply?: string;
  moderatorComment?: string;
  notRated?: boolean;
  modifier_info?: {text?: string};
  modifiers_info?: {modifiers?: string[]};
  onlyRatingReview?: boolean;
};

/** A photo of a review among those of the item. */
export type PhotoReview = {id: number; reviewId?: number; src?: string};

/** A bought item that waits for its buyer's review. */
export type EvaluationItem = {itemId: number; sid?: number; name?: string; imgUrl?: string};

/** What the user may write about an item. */
export type ReviewPermission = {
  userCanWriteReview?: boolean;
  canUserEditReview?: boolean;
  onlyRatingReview?: boolean;
};

/** What the user thinks of a review. */
export type ReviewReaction = {id?: number; is_like?: boolean};
