import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {selectIsUserMobileDeveloper, selectUser} from 'App/store/user';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {FunctionComponent} from 'react';
import {View} from 'react-native';

const Refusal = () => {
  const styles = getStyles(useIsDarkMode());
  return (
    <View style={styles.page}>
      <FText style={styles.text}>Эта страница только для разработчиков приложения</FText>
    </View>
  );
};

/** Anybody can write the address of a page. These open for accounts with the developer's mark alone. */
export const forDevelopers =
  <Props extends object>(Screen: FunctionComponent<Props>): FunctionComponent<Props> =>
  props => {
    const isSignedIn = useAppSelector(state => !!selectUser(state));
    const isDeveloper = useAppSelector(selectIsUserMobileDeveloper);
    if (isDeveloper) {
      return <Screen {...props} />;
    }
    return isSignedIn ? <Refusal /> : <RetryButton needLogin />;
  };

const getStyles = themed(isDarkMode => ({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    backgroundColor: isDarkMode ? Colors.grey87 : Colors.white,
  },
  text: {
    ...Fonts.type.bold16,
    textAlign: 'center',
    color: isDarkMode ? Colors.white : Colors.grey87,
  },
}));
