import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {StyleSheet} from 'react-native';

/** Asks a guest to sign in before they add an item to the favourites. */
export const WishSignIn = ({onSuccess}: SheetParams['WishSignIn']) => {
  const dispatch = useAppDispatch();
  const signIn = () => {
    dispatch(stuffActions.hideSwipeModal());
    getInstance()?.navigate('SignScreens', {screen: 'Login', params: {onSuccess}});
  };
  const signUp = () => {
    dispatch(stuffActions.hideSwipeModal());
    getInstance()?.navigate('SignUp', {screen: 'SignUp', params: {onSuccess}});
  };
  return (
    <EmptyData
      type="unAuthUserWish"
      style={styles.page}
      handleLoginPress={signIn}
      handleSignUpPress={signUp}
    />
  );
};

const styles = StyleSheet.create({page: {paddingTop: 0, paddingBottom: 16}});
