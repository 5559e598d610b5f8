import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {WishListNavBar} from 'App/navigation/bars/WishListNavBar';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {KeyboardScrollView} from 'App/platform/keyboard';
import {selectUser} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {View} from 'react-native';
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

/** The tab of favourites, and each of the user's own lists in it. */
const WishListViewScreen = (props: ScreenProps<'WishList'>) => {
  const isDarkMode = useIsDarkMode();
  const Page = useAppSelector(selectUser) ? WishList : GuestPage;
  return (
    <View
      style={[
        ApplicationStyles.flex,
        isDarkMode ? ApplicationStyles.darkBackground : ApplicationStyles.whiteBackground,
      ]}
    >
      <Page {...props} />
    </View>
  );
};

export default WishListViewScreen;
