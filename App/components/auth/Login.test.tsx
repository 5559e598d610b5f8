import {renderInApp} from 'App/components/renderInApp';
import {Constants} from 'App/config/Constants';
import {setInstance} from 'App/navigation/navigationHandle';
import type {WebPageProps} from 'App/platform/WebPage';
import {userActions} from 'App/store/user';
import {startTestStore} from 'App/workers/testStore';
import {NavigationContext} from '@react-navigation/native';
import {act} from '@testing-library/react-native';
import {Login} from './Login';

let mockProps: WebPageProps = {};
jest.mock('App/platform/WebPage', () => ({
  WebPage: (props: WebPageProps) => {
    mockProps = props;
    return null;
  },
}));

afterAll(() => setInstance());

test.each([
  {
    name: 'a standalone sign-in page closes if the user has an account',
    hasAccount: true,
    isStandalone: true,
    effects: ['close', 'link bank'],
  },
  {
    name: "a sign-in page above the login screen doesn't close itself if the user has an account",
    hasAccount: true,
    effects: [],
  },
  {
    name: 'the sign-up form opens if a guest has no account',
    effects: ['close', 'SocialSignUp'],
  },
  {
    name: "a signed-in user sees a message if the provider's profile isn't linked to their account",
    isSignedIn: true,
    effects: ['close', 'SHOW_SNACKBAR'],
  },
])(
  'after the sign-in at a provider, $name',
  ({hasAccount = false, isStandalone, isSignedIn, effects}) => {
    const {store, actions} = startTestStore({});
    if (isSignedIn) {
      store.dispatch(userActions.userSuccess({id: 7}));
    }
    const seen: string[] = [];
    setInstance({push: (screen: string) => seen.push(screen)} as never);
    const navigation = {
      goBack: () => seen.push('close'),
      isFocused: () => true,
      addListener: () => () => undefined,
    };
    renderInApp(
      <NavigationContext.Provider value={navigation as never}>
        <Login
          clientId="mailru"
          isStandalone={isStandalone}
          onSuccessSberAuth={() => seen.push('link bank')}
        />
      </NavigationContext.Provider>,
      {store},
    );
    const url = `${Constants.domainName}/oauth/?authclient=mailru#access_token=abc&x_mailru_vid=5`;
    act(() => mockProps.onNavigationStateChange?.({url, loading: false} as never));
    const profileRequest = actions.at(-1) as ReturnType<typeof userActions.socialUserRequest>;
    expect(profileRequest).toMatchObject({socialNWKey: 'mailru', token: 'abc', userUid: '5'});

    act(() =>
      profileRequest.onSuccess?.({uid: '5', email: 'a@b.ru', link: 'unsupported'} as never),
    );
    const signIn = actions.at(-1) as ReturnType<typeof userActions.socialNWLoginRequest>;
    expect(signIn.user).toEqual({id: '5', email: 'a@b.ru'});

    const before = actions.length;
    act(() => {
      if (hasAccount) {
        store.dispatch(userActions.userSuccess({id: 7, sberbank_auth: {token: 'bank'}}));
      }
      signIn.onSuccess?.({hasAccount});
    });
    const messages = actions.slice(before).filter(({type}) => type === 'SHOW_SNACKBAR');
    expect([...seen, ...messages.map(({type}) => type)]).toEqual(effects);
  },
);
