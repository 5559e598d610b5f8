import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {useAppSelector} from 'App/helpers/hooks/store';
import {IsVisibleContext} from 'App/helpers/hooks/useIsScreenFocused';
import {selectUserID} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {type PropsWithChildren, useState} from 'react';
import {StyleSheet, View} from 'react-native';

type ProtectedFormProps = PropsWithChildren<{
  /** What a guest has begun goes on when he signs in. */
  isForGuests?: boolean;
}>;

/** Only users fill it in. Whoever loses his session meanwhile finds all of it there once he is back. */
export const ProtectedForm = ({children, isForGuests}: ProtectedFormProps) => {
  const userId = useAppSelector(selectUserID);
  const [{author, edition}, setForm] = useState({author: userId, edition: 0});
  if (userId && userId !== author) {
    setForm({author: userId, edition: author ? edition + 1 : edition});
  }
  const isInSight = !!userId || (!author && !!isForGuests);
  return (
    <>
      {(!!author || isForGuests) && (
        <View key={edition} style={isInSight ? ApplicationStyles.flex : styles.hidden}>
          <IsVisibleContext value={isInSight}>{children}</IsVisibleContext>
        </View>
      )}
      {!isInSight && (
        // The message that tells him may have gone with the page before.
        <RetryButton needLogin title={author ? 'Вы вышли из аккаунта' : undefined} />
      )}
    </>
  );
};

const styles = StyleSheet.create({hidden: {display: 'none'}});
