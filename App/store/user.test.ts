/*
 * Runs actions through the user reducer and compares the resulting state with what the app relies
 * on after sign-in, sign-out and profile updates. Most cases start from the initial state with a
 * few fields replaced, so each one states only the values that matter to it. The case about hidden
 * counters goes through the root reducer instead, because its selector reads the whole store.
 */
import type {UserRecord} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import {rootReducer} from './rootReducer';
import {INITIAL_STATE, reducer, type UserState, userActions} from './user';
import {selectUserReviewCounter} from './user/profilePage';

/**
 * Applies the actions in order, each to the result of the one before. The spread creates a new
 * starting state for each call, so cases don't share changes.
 */
const reduce = (
  state: Partial<UserState>,
  ...actions: ReturnType<(typeof userActions)[keyof typeof userActions]>[]
) => actions.reduce(reducer, {...INITIAL_STATE, ...state});

const euro = {id: 3, name: 'EUR', grapheme: '€'};
const user: UserRecord = {id: 7, name: 'Анна'};

describe('user', () => {
  test("a sign-out keeps only the device's settings, and a lost session also keeps the currency", () => {
    const signedIn: Partial<UserState> = {
      user,
      cityId: 5,
      listType: 'row',
      mode: 'dark',
      currency: euro,
      bonus: 100,
      profileData: [{component: 'VersionBlock'}],
    };
    // User, bonus and profile blocks must return to their initial values. The currency is absent
    // here, because only a lost session keeps it.
    const kept = {...INITIAL_STATE, cityId: 5, listType: 'row', mode: 'dark'};
    expect(reduce(signedIn, userActions.logoutSuccess())).toEqual(kept);
    expect(reduce(signedIn, userActions.sessionLost())).toEqual({...kept, currency: euro});
  });

  test.each([
    {name: 'a sign-in', action: userActions.userSuccess(user)},
    {name: 'a sign-up', action: userActions.signUpSuccess(user)},
  ])("after $name, the profile page doesn't show the blocks for guests anymore", ({action}) => {
    const guest: Partial<UserState> = {profileData: [{component: 'EmptyData'}]};
    expect(reduce(guest, action).profileData).toEqual([]);
  });

  test('a late response after a sign-out does not sign the user in again', () => {
    // There is no user in the starting state, and a partial record must not create one.
    expect(reduce({}, userActions.updateUserData({name: 'Анна'})).user).toBeNull();
  });

  test('the search history contains the last five searches, newest first and without duplicates', () => {
    const search = (name: string) => userActions.setSearchHistory({type: 'search', name});
    const item = (name: string) => userActions.setSearchHistory({type: 'item', id: 1, name});
    // The first five searches give e, d, c, b, a. The second "b" moves to the front instead of
    // appearing twice.
    const {searchHistory} = reduce({}, ...['a', 'b', 'c', 'd', 'e', 'b'].map(search));
    expect(searchHistory.map(({name}) => name)).toEqual(['b', 'e', 'd', 'c', 'a']);
    // The two names differ only in case and count as one entry.
    expect(reduce({}, item('кружка'), item('Кружка')).searchHistory).toHaveLength(1);
  });

  // Counters may arrive as numbers or strings, but a changed one is stored as a string: 11 + 1
  // becomes "12".
  test.each([
    {name: 'a counter is increased', count: 11, change: 1, expected: '12'},
    {name: 'a counter above 99 stays as it is', count: '99+', change: 1, expected: '99+'},
    {name: 'a missing counter starts with 1', count: undefined, change: 1, expected: '1'},
    {name: 'a missing counter is not decreased', count: undefined, change: -1, expected: undefined},
    {name: 'a counter is never negative', count: '0', change: -1, expected: '0'},
  ])('on the profile page, $name', ({count, change, expected}) => {
    // A missing counter is a row without the `count` key.
    const item = count === undefined ? {screen: 'WaitingList'} : {screen: 'WaitingList', count};
    const state = reduce(
      {profileData: [{component: 'RowBlock', items: [item]}]},
      userActions.updateProfileData({screen: 'WaitingList', countChange: change}),
    );
    expect(state.profileData[0]?.items?.[0]?.count).toBe(expected);
  });

  test('a profile block without a list does not hide the counters of the other blocks', () => {
    const state = rootReducer(
      undefined,
      userActions.profileDataSuccess([
        {component: 'RowBlock', items: null as never},
        {
          component: 'RowBlock',
          items: [{screen: 'UserReviewsAndQuestions', values: {value_reviews: 2}}],
        },
      ]),
    );
    expect(selectUserReviewCounter(state)).toBe(2);
  });

  test('an action that changes no values keeps the reference of the user state', () => {
    const state = reduce({user});
    // `toBe` compares references. The handler for the city returns a copy, so the reducer around
    // it has to give back the old state when the values are equal.
    expect(reducer(state, userActions.setCityId(null))).toBe(state);
  });

  test('if the server sends no currency, prices are in roubles', () => {
    expect(reduce({currency: euro}, userActions.setCurrencySuccess(null)).currency).toBe(
      Constants.currencyRUB,
    );
  });
});
