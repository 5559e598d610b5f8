export type QuestionAnswer = {
  id: number;
  message?: string;
  /** Some answers name their message so. */
  text?: string;
  noticeText?: string;
  reactions?: {isUserLiked?: boolean; countLikes?: number};
};

/** A question about an item. */
export type ItemQuestion = {
  id: number;
  itemId?: number;
  isUser?: boolean;
  isAnonymously?: boolean;
  userName?: string;
  /** Ready to show. */
  createdAt?: string;
  message?: string;
  status?: {id?: number; name?: string; color?: string; isModeration?: boolean};
  answers?: QuestionAnswer[];
  photoUrl?: string;
  itemName?: string;
};

/** What is sent of a question; with an id it changes one that was asked before. */
export type QuestionForm = {
  id?: number;
  itemId?: number;
  message?: string;
  isAnonymously?: boolean;
};
