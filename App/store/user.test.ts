import type {UserRecord} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import {rootReducer} from './rootReducer';
import {INITIAL_STATE, reducer, type UserState, userActions} from './user';
import {selectUserReviewCounter} from './user/profilePage';

const reduce = (
  state: Partial<UserState>,
  ...actions: ReturnType<(typeof userActions)[keyof typeof userActions]>[]
) => actions.reduce(reducer, {...INITIAL_STATE, ...state});

const euro = {id: 3, name: 'EUR', grapheme: '€'};
const user: UserRecord = {id: 7, name: 'Анна'};

describe('user', () => {
  test('sign-out leaves nothing of the user, and keeps what belongs to the device', () => {
    const signedIn: Partial<UserState> = {
      user,
      cityId: 5,
      listType: 'row',
      mode: 'dark',
      currency: euro,
      bonus: 100,
      profileData: [{component: 'VersionBlock'}],
    };
    const kept = {...INITIAL_STATE, cityId: 5, listType: 'row', mode: 'dark'};
    expect(reduce(signedIn, userActions.logoutSuccess())).toEqual(kept);
    expect(reduce(signedIn, userActions.sessionLost())).toEqual({...kept, currency: euro});
  });

  test.each([userActions.userSuccess(user), userActions.signUpSuccess(user)])(
    'after $type no profile page asks to sign in',
    arrival => {
      const guest: Partial<UserState> = {profileData: [{component: 'EmptyData'}]};
      expect(reduce(guest, arrival).profileData).toEqual([]);
    },
  );

  test('an answer that comes after the sign-out signs nobody in', () => {
    expect(reduce({}, userActions.updateUserData({name: 'Анна'})).user).toBeNull();
  });

  test('a newer search stands first, without its older copy, among five', () => {
    const search = (name: string) => userActions.setSearchHistory({type: 'search', name});
    const item = (name: string) => userActions.setSearchHistory({type: 'item', id: 1, name});
    const {searchHistory} = reduce({}, ...['a', 'b', 'c', 'd', 'e', 'b'].map(search));
    expect(searchHistory.map(({name}) => name)).toEqual(['b', 'e', 'd', 'c', 'a']);
    expect(reduce({}, item('кружка'), item('Кружка')).searchHistory).toHaveLength(1);
  });

  test.each([
    {count: 11, change: 1, expected: '12'},
    {count: '99+', change: 1, expected: '99+'},
    {count: undefined, change: 1, expected: '1'},
    {count: undefined, change: -1, expected: undefined},
    {count: '0', change: -1, expected: '0'},
  ])('the profile counter $count changes by $change to $expected', ({count, change, expected}) => {
    const item = count === undefined ? {screen: 'WaitingList'} : {screen: 'WaitingList', count};
    const state = reduce(
      {profileData: [{component: 'RowBlock', items: [item]}]},
      userActions.updateProfileData({screen: 'WaitingList', countChange: change}),
    );
    expect(state.profileData[0]?.items?.[0]?.count).toBe(expected);
  });

  test('a profile block without its list hides no counter', () => {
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

  test('a change to the same values keeps the state itself', () => {
    const state = reduce({user});
    expect(reducer(state, userActions.setCityId(null))).toBe(state);
  });

  test('without a currency prices are in roubles', () => {
    expect(reduce({currency: euro}, userActions.setCurrencySuccess(null)).currency).toBe(
      Constants.currencyRUB,
    );
  });
});
