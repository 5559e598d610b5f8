import type {ProfileBlock, ProfileCounter, ProfileItem} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import {toList} from 'App/helpers/server/coerce';
import {createActions} from 'App/store/actions';
import {STALE} from 'App/store/pagedList';
import {failQuery, type Query, startQuery} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import {createSelector} from 'reselect';
import type {UserHandlers, UserState} from './state';

export const profilePageActions = createActions({
  /**
   * Loads the profile page. To reload it after a change, pass `selectProfileQueryKey` as
   * `queryKey`.
   */
  profileDataRequest: (queryKey: string) => ({queryKey}),
  profileDataSuccess: (data: ProfileBlock[]) => ({data}),
  profileDataFailure: () => undefined,
  updateProfileData: (fields: {
    screen: string;
    countChange: number;
    /**
     * Name of another counter in the row's `values`. This counter changes by `feedbackCount`, or
     * else by `countChange`.
     */
    feedback?: string;
    /** Removes the row's counter instead of changing it. */
    isClear?: boolean;
    feedbackCount?: number;
  }) => fields,
});

/** A counter such as "99+" never changes, because the exact number is unknown. */
const isCapped = (count?: ProfileCounter) => String(count).includes('+');
const addToCounter = (count: ProfileCounter = 0, change: number) =>
  isCapped(count) ? count : Math.max(0, Number(count) + change);

/** Changes the counters of a row, for example after the user has written a review. */
const updateProfileItem = (
  {count, ...item}: ProfileItem,
  {
    countChange,
    feedback,
    isClear,
    feedbackCount,
  }: ReturnType<typeof profilePageActions.updateProfileData>,
): ProfileItem => {
  const changed: ProfileItem = {...item};
  // Add a missing counter only if the count increases.
  const needsCounter = count !== undefined || countChange > 0;
  if (needsCounter && !isClear) {
    changed.count = String(addToCounter(count, countChange));
  }
  if (feedback) {
    const oldValue = item.values?.[feedback];
    const newValue = addToCounter(oldValue, feedbackCount || countChange);
    changed.values = {...item.values, [feedback]: newValue};
  }
  return changed;
};

/**
 * Changes the query of the profile page. Its data is in a separate field, because only the data is
 * restored after a restart.
 */
const changePage = (
  {profileData, fetchingProfileData, ...state}: UserState,
  step: (page: Query<ProfileBlock[]>) => Query<ProfileBlock[]>,
): UserState => {
  const {data = profileData, ...progress} = step({...fetchingProfileData, data: profileData});
  return {...state, profileData: data, fetchingProfileData: progress};
};

export const profilePageHandlers: UserHandlers<typeof profilePageActions> = {
  PROFILE_DATA_REQUEST: (state, {queryKey}) =>
    changePage(state, page => startQuery(page, queryKey)),
  PROFILE_DATA_SUCCESS: (state, {data}) =>
    changePage(state, ({pendingKey, loadedKey}) => ({
      loadedKey: pendingKey ?? loadedKey,
      data,
    })),
  PROFILE_DATA_FAILURE: state => changePage(state, failQuery),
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

/** Last query key of the profile page. `STALE` if the page hasn't been opened yet. */
export const selectProfileQueryKey = ({user}: RootState) => {
  const {pendingKey, failure, loadedKey} = user.fetchingProfileData;
  return pendingKey ?? failure?.key ?? loadedKey ?? STALE;
};

export const findCurrentOrders = (blocks: readonly ProfileBlock[]) =>
  toList(blocks.find(({component}) => component === 'ActualOrderList')?.items);

const selectProfileData = ({user}: RootState) => user.profileData;

/** Whether an order on the profile page is waiting for payment. */
export const selectOrdersForPayment = createSelector(selectProfileData, blocks =>
  findCurrentOrders(blocks).some(order => order.need_pay === true),
);

/**
 * Creates a selector for a counter in the profile's row that opens `screen`. Without a counter, it
 * returns 0.
 */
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
