import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {useAppSelector} from 'App/helpers/hooks/store';
import {IsVisibleContext} from 'App/helpers/hooks/useIsScreenFocused';
import {selectUserID} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {type PropsWithChildren, useState} from 'react';
import {StyleSheet, View} from 'react-native';

type ProtectedFormProps = PropsWithChildren<{
  /** Also shows the form to guests. When a guest signs in, their input stays in the form. */
  isForGuests?: boolean;
}>;

/**
 * Form for signed-in users. After a lost session, the form is hidden. The same user finds their
 * input again after signing in.
 */
export const ProtectedForm = ({children, isForGuests}: ProtectedFormProps) => {
  const userId = useAppSelector(selectUserID);
  /** `author` fills in the form. A new `edition` empties the form by remounting it. */
  const [{author, edition}, setForm] = useState({author: userId, edition: 0});
  if (userId && userId !== author) {
    // Another user gets an empty form. A guest who signs in keeps their input.
    setForm({author: userId, edition: author ? edition + 1 : edition});
  }
  const getState = () => {
    if (userId) {
      return 'visible';
    }
    if (author) {
      // The session is lost. Keep the form mounted, because it contains the user's input.
      return 'hidden';
    }
    return isForGuests ? 'visible' : 'unmounted';
  };
  const state = getState();
  const isVisible = state === 'visible';
  return (
    <>
      {state !== 'unmounted' && (
        <View key={edition} style={isVisible ? ApplicationStyles.flex : styles.hidden}>
          <IsVisibleContext value={isVisible}>{children}</IsVisibleContext>
        </View>
      )}
      {!isVisible && (
        // Also report the lost session here, because the message about it may have disappeared with
        // the previous page.
        <RetryButton needLogin title={state === 'hidden' ? 'Вы вышли из аккаунта' : undefined} />
      )}
    </>
  );
};

const styles = StyleSheet.create({hidden: {display: 'none'}});
