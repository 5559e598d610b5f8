import type {ProfileBlock, ProfileCounter, ProfileItem} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import {toList} from 'App/helpers/server/answers';
import {createActions} from 'App/store/actions';
import type {RootState} from 'App/store/rootReducer';
import {createSelector} from 'reselect';
import type {UserHandlers} from './state';

export const profilePageActions = createActions({
  profileDataRequest: (withoutClear?: boolean) => ({withoutClear}),
  profileDataSuccess: (data: ProfileBlock[]) => ({data}),
  profileDataFailure: (error?: unknown) => ({error}),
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
  isCapped(count) ? count : Number(count) + change;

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

export const profilePageHandlers: UserHandlers<typeof profilePageActions> = {
  PROFILE_DATA_REQUEST: (state, {withoutClear}) => ({
    ...state,
    fetchingProfileData: true,
    profileData: withoutClear ? state.profileData : [],
  }),
  PROFILE_DATA_SUCCESS: (state, {data}) => ({
    ...state,
    fetchingProfileData: false,
    profileData: data,
    profileError: null,
  }),
  PROFILE_DATA_FAILURE: state => ({...state, fetchingProfileData: false, profileError: true}),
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

const selectProfileData = ({user}: RootState) => user.profileData;

/** Whether an order of the profile page waits for its payment. */
export const selectOrdersForPayment = createSelector(
  selectProfileData,
  blocks =>
    blocks
      .find(({component}) => component === 'ActualOrderList')
      ?.items?.some(order => order.need_pay === true) ?? false,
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

const {reviewAndQuestions, waitingList} = Constants.profileDataComponent;
export const selectUserReviewCounter = createCounterSelector(
  reviewAndQuestions,
  ({values}) => values?.value_reviews,
);
export const selectUserQuestionCounter = createCounterSelector(
  reviewAndQuestions,
  ({values}) => values?.value_questions,
);
export const selectWaitingListCounter = createCounterSelector(waitingList, ({count}) => count);
