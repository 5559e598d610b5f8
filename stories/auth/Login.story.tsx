/*
 * Shows the login screen for a signed-out user, either with its form loaded or with a failed page
 * load. The form is described as data blocks placed in the mock store under a key made from the
 * page, so the screen gets it from state and not from props. The page and screen key constants are
 * shared by the store, the route and the failure record, and these have to agree.
 */
import {PressOriginProvider} from 'App/helpers/hooks/pressOrigin';
import LoginScreen from 'App/screens/auth/LoginScreen';
import {toQueryKey} from 'App/store/pagedList';
import {View} from 'react-native';
import {MockStore} from '../helpers/MockStore';
import {navigationMock} from '../helpers/navigationMock';
import {StoryText} from '../helpers/StoryText';
import type {StoryFile, Variant} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Login', args: storyStyles.flex} satisfies StoryFile;

const SAMPLE =
  'В демоверсии: anna@tavimart.ru или 8 912 000-00-00, пароль 907153862. После трёх ошибок появится капча.';

const blocks = [
  {
    component: 'Input',
    props: {name: 'entity', label: 'Email или телефон', keyboardType: 'email-address'},
  },
  {component: 'PasswordInput', props: {name: 'password', label: 'Пароль'}},
  {component: 'Button', props: {id: 'login', title: 'Войти', handler: 'login'}},
];
/**
 * Serialised, this becomes the store key {"name":"Login"}. JSON.stringify keeps property order, so
 * adding or reordering a field changes the key.
 */
const PAGE = {name: 'Login'};
/**
 * Serves as the provider's list id, the route key and part of the failure key, so change it here
 * and not at one of those places.
 */
const KEY = 'story';
const showPage = (state: {data?: typeof blocks; failure?: {key: string}}) => (
  <MockStore state={{user: {user: null}, blockPages: {[JSON.stringify(PAGE)]: state}}}>
    <PressOriginProvider listId={KEY}>
      <LoginScreen
        navigation={navigationMock as never}
        route={{key: KEY, name: 'Login', params: {}}}
      />
    </PressOriginProvider>
  </MockStore>
);
const inDark =
  (variant: Variant): Variant =>
  () => <MockStore state={{user: {mode: 'dark'}}}>{variant()}</MockStore>;

export const Regular = () => (
  <>
    {showPage({data: blocks})}
    <View style={storyStyles.paddingMedium}>
      <StoryText text={SAMPLE} />
    </View>
  </>
);
export const RegularDark = inDark(Regular);
/**
 * No data is given, just a failure whose key is built from the same page and screen key as the
 * mounted route.
 */
export const Failed = () =>
  showPage({failure: {key: toQueryKey({page: PAGE, screenKey: KEY, reason: ''})}});
