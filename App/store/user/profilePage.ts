import type {ProfileBlock, ProfileCounter, ProfileItem} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import {toList} from 'App/helpers/server/answers';
import {createActions} from 'App/store/actions';
import {type Answer, askFor, failAnswer} from 'App/store/answer';
import {OUTDATED} from 'App/store/pages';
import type {RootState} from 'App/store/rootReducer';
import {createSelector} from 'reselect';
import type {UserHandlers, UserState} from './state';

export const profilePageActions = createActions({
  /** Whoever has changed something that the page shows asks with `selectProfileQuestion`. */
  profileDataRequest: (question: string) => ({question}),
  profileDataSuccess: (data: ProfileBlock[]) => ({data}),
  profileDataFailure: () => undefined,
  updateProfileData: (fields: {
    screen: string;
    countChange: number;
    feedback?: string;
    isClear?: boolean;
    feedbackCount?: number;
  }) => fields,
});

/** "99+" stays as it is: nobody knows the number behind it. */
const isCapped = (count?: ProfileCounter) => String(count).includes('+');
const addToCounter = (count: ProfileCounter = 0, change: number) =>
  isCapped(count) ? count : Math.max(0, Number(count) + change);

const updateProfileItem = (
  {count, ...item}: ProfileItem,
  {
    countChange,
    feedback,
    isClear,
    feedbackCount,
  }: ReturnType<typeof profilePageActions.updateProfileData>,
): ProfileItem => ({
  ...item,
  ...(!isClear &&
    (count !== undefined || countChange > 0) && {count: String(addToCounter(count, countChange))}),
  ...(feedback && {
    values: {
      ...item.values,
      [feedback]: addToCounter(item.values?.[feedback], feedbackCount || countChange),
    },
  }),
});

const changePage = (
  {profileData, fetchingProfileData, ...state}: UserState,
  step: (page: Answer<ProfileBlock[]>) => Answer<ProfileBlock[]>,
): UserState => {
  const {data = profileData, ...progress} = step({...fetchingProfileData, data: profileData});
  return {...state, profileData: data, fetchingProfileData: progress};
};

export const profilePageHandlers: UserHandlers<typeof profilePageActions> = {
  PROFILE_DATA_REQUEST: (state, {question}) => changePage(state, page => askFor(page, question)),
  PROFILE_DATA_SUCCESS: (state, {data}) =>
    changePage(state, ({asked, answered}) => ({answered: asked ?? answered, data})),
  PROFILE_DATA_FAILURE: state => changePage(state, failAnswer),
  UPDATE_PROFILE_DATA: (state, action) => ({
    ...state,
    profileData: state.profileData.map(block =>
      block.component === 'RowBlock'
        ? {
            ...block,
            items: block.items?.map(item =>
              item.screen === action.screen ? updateProfileItem(item, action) : item,
            ),
          }
        : block,
    ),
  }),
};

/** What the page was asked last, if it was opened. */
export const selectProfileQuestion = ({user}: RootState) => {
  const {asked, failure, answered} = user.fetchingProfileData;
  return asked ?? failure?.question ?? answered ?? OUTDATED;
};

/** The orders that are under way, those that wait for their payment among them. */
export const findActualOrders = (blocks: readonly ProfileBlock[]) =>
  toList(blocks.find(({component}) => component === 'ActualOrderList')?.items);

const selectProfileData = ({user}: RootState) => user.profileData;

/** Whether an order of the profile page waits for its payment. */
export const selectOrdersForPayment = createSelector(selectProfileData, blocks =>
  findActualOrders(blocks).some(order => order.need_pay === true),
);

const createCounterSelector = (
  screen: string,
  counterOf: (item: ProfileItem) => ProfileCounter | undefined,
) =>
  createSelector(selectProfileData, blocks => {
    const row = blocks
      .filter(({component}) => component === 'RowBlock')
      .flatMap(({items}) => toList(items))
      .find(item => item.screen === screen);
    return (row && counterOf(row)) ?? 0;
  });

const {reviewAndQuestions} = Constants.profileDataComponent;
export const selectUserReviewCounter = createCounterSelector(
  reviewAndQuestions,
  ({values}) => values?.value_reviews,
);
export const selectUserQuestionCounter = createCounterSelector(
  reviewAndQuestions,
  ({values}) => values?.value_questions,
);
