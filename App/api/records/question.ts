export type QuestionAnswer = {
  id: number;
  message?: string;
  /** Some answers contain `text` instead of `message`. */
  text?: string;
  noticeText?: string;
  reactions?: {isUserLiked?: boolean; countLikes?: number};
};

export type ItemQuestion = {
  id: number;
  itemId?: number;
  isUser?: boolean;
  isAnonymously?: boolean;
  userName?: string;
  /** Formatted by the server. */
  createdAt?: string;
  message?: string;
  status?: {id?: number; name?: string; color?: string; isModeration?: boolean};
  answers?: QuestionAnswer[];
  photoUrl?: string;
  itemName?: string;
};

/** New question, or the changes to an earlier one if `id` is set. */
export type QuestionForm = {
  id?: number;
  itemId?: number;
  message?: string;
  isAnonymously?: boolean;
};
