import type {UserRecord} from 'App/api/records/user';
import {Trash} from 'App/components/icons/actions';
import {Alert} from 'App/components/icons/signs';
import {Button} from 'App/components/ui/buttons/Button';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {selectIsOffline, stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {Colors} from 'App/theme/Colors';
import {Images} from 'App/theme/Images';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

const SIGN_OUT_EVERYWHERE = {
  picture: Images.emptyLogin,
  title: 'Выйти на всех устройствах',
  description:
    'Если вы заходили в аккаунт на публичных устройствах или подозреваете, что им пользуется посторонний человек — нажмите кнопку выйти.',
};

/** Buttons that sign out here, sign out on all devices, or delete the account. */
export const AccountActions = ({user}: {user: UserRecord}) => {
  const dispatch = useAppDispatch();
  const push = usePushOnce();
  const styles = useStyles();
  const isOffline = useAppSelector(selectIsOffline);
  const isSigningOut = useAppSelector(state => state.user.fetchingLogout);
  const signOut = () =>
    dispatch(
      isOffline
        ? stuffActions.showToastMessage({
            toastType: 'error',
            text: 'Не удалось выйти из аккаунта. Попробуйте еще раз',
            params: {LeftIcon: Alert},
          })
        : userActions.logout(),
    );
  const askToSignOutEverywhere = () =>
    dispatch(
      stuffActions.showSwipeModal('Confirmation', {
        ...SIGN_OUT_EVERYWHERE,
        buttonTitle: 'Отмена',
        secondButtonTitle: 'Выйти',
        onSecondPress: () => dispatch(userActions.logoutAllSessions()),
      }),
    );
  return (
    <View style={styles.buttons}>
      <Button
        type="secondaryM"
        title="Выйти из профиля"
        textStyle={styles.link}
        isLoading={isSigningOut}
        onPress={signOut}
        testID="logout"
      />
      <Button
        type="secondaryM"
        title="Выйти на всех устройствах"
        textStyle={styles.link}
        disabled={isSigningOut}
        onPress={askToSignOutEverywhere}
        testID="logoutEverywhere"
      />
      <Button
        type="secondaryM"
        title="Удалить профиль"
        Icon={Trash}
        iconProps={{color: Colors.grey38}}
        shouldShowIcon
        textStyle={styles.delete}
        disabled={isSigningOut || !!user.is_mobile_developer}
        onPress={() => push('ReasonDeleteAccount')}
        testID="deleteAccount"
      />
    </View>
  );
};

const useStyles = themed(theme => ({
  buttons: {gap: 12},
  link: {color: theme.accent},
  delete: {color: Colors.grey38},
}));
