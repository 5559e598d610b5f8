import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {useAppSelector} from 'App/helpers/hooks/store';
import {selectUserID} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {type PropsWithChildren, useState} from 'react';
import {StyleSheet, View} from 'react-native';

/** Only users fill it in. Whoever loses his session meanwhile finds all of it there once he is back. */
export const UserForm = ({children}: PropsWithChildren) => {
  const userId = useAppSelector(selectUserID);
  const [author, setAuthor] = useState(userId);
  if (userId && userId !== author) {
    setAuthor(userId);
  }
  return (
    <>
      {!!author && (
        <View key={author} style={userId ? ApplicationStyles.flex : styles.hidden}>
          {children}
        </View>
      )}
      {!userId && <RetryButton needLogin />}
    </>
  );
};

const styles = StyleSheet.create({hidden: {display: 'none'}});
