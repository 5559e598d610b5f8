import {INITIAL_STATE, reducer, stuffActions} from './stuff';
import {userActions} from './user';

const reduce = (...actions: Parameters<typeof reducer>[1][]) =>
  actions.reduce(reducer, INITIAL_STATE);

test('a sign-out clears the PIN from a push notification and keeps the connection type', () => {
  const state = reduce(
    stuffActions.saveConnectionType('4g'),
    stuffActions.setPushAutoComplete('1234'),
    userActions.logoutSuccess(),
  );
  expect(state).toEqual({...INITIAL_STATE, connectionType: '4g'});
});

test('a link without a route in the response stays unresolved, and the other links keep their routes', () => {
  const [cart, item] = [{routeName: 'Cart'}, {routeName: 'ItemView'}];
  const {resolvedLinks} = reduce(
    stuffActions.checkAppLinkSuccess([cart], ['/cart/']),
    stuffActions.checkAppLinkSuccess([item], ['/item/1/', '/unknown/']),
  );
  expect(resolvedLinks).toEqual({'/cart/': cart, '/item/1/': item});
});

test("a request without the name of a loading flag doesn't change the flags of other requests", () => {
  const named = stuffActions.customRequest('/a/', undefined, {fetchingName: 'a'});
  const state = reduce(
    named,
    stuffActions.customRequest('/b/'),
    stuffActions.customRequestSuccess(),
  );
  expect(state.customRequestFetching).toEqual({a: true});
  expect(reducer(state, stuffActions.customRequestSuccess('a')).customRequestFetching).toEqual({
    a: false,
  });
});
