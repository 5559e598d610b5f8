/*
 * Chooses between two versions of the favourites page by whether the store holds a user. A
 * signed-in user gets the list, which receives the screen's props unchanged. A guest gets buttons
 * for login and sign-up, with recommendations below them. Because the choice follows the store,
 * the page switches on its own when the user signs in or out.
 */
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Page} from 'App/components/ui/layout/Page';
import {useAppSelector} from 'App/helpers/hooks/store';
import {WishListNavBar} from 'App/navigation/bars/WishListNavBar';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {KeyboardScrollView} from 'App/platform/keyboard';
import {selectUser} from 'App/store/user';
import {WishList} from './WishList';
import {WishRecommendations} from './WishRecommendations';

const GuestPage = ({navigation, route}: ScreenProps<'WishList'>) => (
  <>
    <WishListNavBar
      navigation={navigation}
      route={{name: route.name, params: {title: 'Избранное', hideLeftButtons: true}}}
    />
    <KeyboardScrollView showsVerticalScrollIndicator={false}>
      <EmptyData
        type="unAuthUserWish"
        testID="emptyWish"
        handleLoginPress={() => getInstance()?.navigate('SignScreens', {screen: 'Login'})}
        handleSignUpPress={() => getInstance()?.navigate('SignUp', {pageType: 'registrate'})}
      />
      <WishRecommendations />
    </KeyboardScrollView>
  </>
);

/** Page with all favourites of the user, or with one of their collections. */
const WishListViewScreen = (props: ScreenProps<'WishList'>) => {
  // Reduced to a boolean, so that a change to the user's own data doesn't re-render the screen.
  const isSignedIn = useAppSelector(state => !!selectUser(state));
  return <Page>{isSignedIn ? <WishList {...props} /> : <GuestPage {...props} />}</Page>;
};

export default WishListViewScreen;
