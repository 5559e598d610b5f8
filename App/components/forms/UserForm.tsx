import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {useAppSelector} from 'App/helpers/hooks/store';
import {selectUserID} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {createContext, type PropsWithChildren, useContext, useState} from 'react';
import {StyleSheet, View} from 'react-native';

const InSight = createContext(true);

/** False while the form waits for its author: what stands in the bar above must not send it then. */
export const useIsFormInSight = () => useContext(InSight);

type UserFormProps = PropsWithChildren<{
  /** What a guest has begun goes on when he signs in. */
  isForGuests?: boolean;
}>;

/** Only users fill it in. Whoever loses his session meanwhile finds all of it there once he is back. */
export const UserForm = ({children, isForGuests}: UserFormProps) => {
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
          <InSight value={isInSight}>{children}</InSight>
        </View>
      )}
      {!isInSight && <RetryButton needLogin />}
    </>
  );
};

const styles = StyleSheet.create({hidden: {display: 'none'}});
