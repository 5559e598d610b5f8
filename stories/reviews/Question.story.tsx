/*
 * Shows Question in its moderation states and with different answers. Each story lists just the
 * fields that differ from the published question, and show merges them over it.
 */
import type {ItemQuestion} from 'App/api/records/question';
import {Question} from 'App/components/questions/Question';
import {action} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Question', args: storyStyles.marginHorizontal} satisfies StoryFile;

const ANSWER = {id: 45678, message: 'Ответ на вопрос', reactions: {countLikes: 3}};

const published: ItemQuestion = {
  id: 29455,
  itemId: 89898989,
  itemName: 'Плед «Северное сияние», 140 × 200 см',
  userName: 'Тест',
  message: 'Подойдёт ли плед на кровать шириной 160 см?',
  isUser: false,
  isAnonymously: false,
  createdAt: '22 августа 2022 г.',
  status: {id: 3, name: 'Опубликован', color: '#09AB8B'},
  answers: [ANSWER],
};

/**
 * isUser appears twice: as a field of the question and as a prop of the component. The second
 * argument sets the prop alone, and when true it also leaves out the like handler.
 */
const show = (question: Partial<ItemQuestion>, isUser?: boolean) => () => (
  <Question
    question={{...published, ...question}}
    isUser={isUser}
    onPressLike={isUser ? undefined : action('onPressLike')}
  />
);

export const Regular = show({});
export const RegularDark = Regular;
/**
 * answers must be listed as undefined: the spread then overwrites the published answer, whereas
 * omitting the key would keep it.
 */
export const OnModeration = show({
  isUser: true,
  createdAt: '23 августа 2022 г.',
  status: {id: 2, name: 'На модерации', color: '#9E9E9E', isModeration: true},
  answers: undefined,
});
export const OnModerationDark = OnModeration;
export const SeveralAnswers = show({
  isUser: true,
  answers: [ANSWER, {id: 9876, message: 'Ещё один ответ'}],
});
export const SeveralAnswersDark = SeveralAnswers;
/**
 * ANSWER is copied before the notice is added, so the other stories keep it without one.
 */
export const Individual = show({
  isUser: true,
  createdAt: '24 августа 2022 г.',
  status: {id: 4, name: 'Отклонен', color: '#D50000'},
  answers: [
    {
      ...ANSWER,
      noticeText: 'Этот ответ видите только вы. К сожалению, мы не можем опубликовать ваш вопрос.',
    },
  ],
});
export const IndividualDark = Individual;
/**
 * Only the prop is true here; the question itself still has isUser false.
 */
export const IsUser = show({}, true);
export const IsUserDark = IsUser;
