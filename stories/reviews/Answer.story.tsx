/*
 * Shows Answer in four combinations: with or without a private notice, and with or without a like
 * handler.
 */
import {Answer} from 'App/components/questions/Answer';
import {action} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Answer', args: storyStyles.marginHorizontal} satisfies StoryFile;

const NOTICE = 'Этот ответ видите только вы. К сожалению, мы не можем опубликовать ваш вопрос.';

/**
 * The {} default allows a bare show() call. Without canLike the handler is undefined rather than
 * an empty function, so the component receives no handler at all.
 */
const show =
  ({noticeText, canLike}: {noticeText?: string; canLike?: boolean} = {}) =>
  () => (
    <Answer
      answer={{
        id: 45678,
        message: 'Ответ на вопрос',
        noticeText,
        reactions: {countLikes: 0, isUserLiked: true},
      }}
      onPressLike={canLike ? action('onPressLike') : undefined}
    />
  );

/** Without a like button, as in the list of the user's own questions. */
export const UserAnswer = show();
export const IndividualUserAnswer = show({noticeText: NOTICE});
export const ItemCardAnswer = show({canLike: true});
export const ItemCardAnswerDark = ItemCardAnswer;
/**
 * Sets both options, the one case where a notice and a like handler meet.
 */
export const IndividualItemCardAnswer = show({noticeText: NOTICE, canLike: true});
