import {ImageWithButton} from 'App/components/ui/images/ImageWithButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {AppConfig} from 'App/config/AppConfig';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {getInstance} from 'App/navigation/navigationHandle';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {Images} from 'App/theme/Images';
import {getScreenSize} from 'App/theme/screenSize';
import {themed} from 'App/theme/themed';
import {createContext, type ReactNode, useContext, useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

export type RetryButtonProps = {
  /** Tries again. Runs by itself, too, when the connection returns. */
  onPress?: () => void;
  isDarkMode?: boolean;
  /** The screen is for signed-in users only. */
  needLogin?: boolean;
  /** In place of what is said of a failure. */
  title?: string;
  text?: string;
  /** Another way out, below the button. */
  textButton?: {title: string; onPress: () => void};
  /** Nothing above the state keeps it clear of the system's bar. */
  withoutNavBar?: boolean;
  /** Never shows the pickup code. */
  isOnlyStub?: boolean;
  /** Stands where no screens exist yet. */
  withoutNavigation?: boolean;
};

/** The code that lets a buyer collect an order while the app can't load; null where there is none. The app's root gives it. */
export const PickupCodeContext = createContext<ReactNode>(null);

const FAILURES = {
  offline: {
    picture: Images.notConnection,
    title: 'Упс, пропал интернет :(',
    text: 'Проверьте подключение к сети и обновите страницу.',
  },
  core: {
    picture: Images.manWithotBeardFalls,
    title: 'Упс, что-то пошло не так',
    text: 'Обновите экран или зайдите позже',
  },
  networkError: {
    picture: Images.notConnection,
    title: 'Медленный интернет',
    text: 'Проверьте подключение к сети и обновите страницу.',
  },
  vpn: {
    picture: Images.notConnection,
    title: 'Медленный интернет',
    text: 'Возможно у вас включен VPN, он тормозит работу приложения.',
  },
};

const NEED_LOGIN = {
  picture: Images.emptyLogin,
  title: 'Вы не авторизованы',
  text: 'Для просмотра страницы необходимо войти',
};

const IMAGE_SIZE = getScreenSize().width < 720 ? 172 : 264;

/** Why it failed, as far as one can tell now. It stays so until the next attempt, whatever else fails meanwhile. */
const useFailure = () => {
  const {getState} = useAppStore();
  const explain = () => {
    if (getState().stuff.connectionType === 'vpn') {
      return FAILURES.vpn;
    }
    const isSlow = AppConfig.lastErrorResponse.problem === 'TIMEOUT_ERROR';
    return isSlow ? FAILURES.networkError : FAILURES.core;
  };
  const [failure, setFailure] = useState(explain);
  return [failure, () => setFailure(explain())] as const;
};

/**
 * Stands in for what failed to load, or needs a signed-in user. Says why, and tries again by a press
 * or with the connection. Nobody is told to sign in while the server is still asked who he is.
 */
export const RetryButton = (props: RetryButtonProps) => {
  const {needLogin, onPress, withoutNavigation} = props;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const styles = useStyles(isDarkMode);
  const {top} = useSafeAreaInsets();
  const [failure, explainAgain] = useFailure();
  const pickupCode = useContext(PickupCodeContext);
  const withCode = !!pickupCode && !needLogin && !props.isOnlyStub;

  const isUserAwaited = useAppSelector(({user}) => user.fetching);

  const navigation = withoutNavigation ? undefined : getInstance();
  const retry = () => {
    if (onPress) {
      onPress();
      explainAgain();
    }
  };
  const isOffline = useRetryWhenOnline(needLogin ? undefined : retry);
  if (needLogin && isUserAwaited) {
    return <Loader style={styles.page} />;
  }
  const state = needLogin ? NEED_LOGIN : isOffline ? FAILURES.offline : failure;
  const textButton = needLogin
    ? {
        title: 'Создать аккаунт',
        onPress: () => navigation?.navigate('SignUp', {pageType: 'registrate'}),
      }
    : props.textButton;

  return (
    <View style={[styles.page, props.withoutNavBar && {paddingTop: top}]}>
      <ImageWithButton
        imageUri={state.picture}
        imageStyle={fixed.picture}
        title={props.title ?? state.title}
        titleStyle={fixed.title}
        description={props.text ?? state.text}
        buttonTitle={needLogin ? 'Войти' : 'Обновить'}
        buttonStyle={fixed.button}
        onPress={needLogin ? () => navigation?.navigate('SignScreens', {screen: 'Login'}) : retry}
        isDarkMode={isDarkMode}
        style={[ApplicationStyles.layoutPadding, fixed.message, withCode && fixed.messageOverCode]}
        groundStyle={withCode && styles.ground}
      >
        {withCode
          ? pickupCode
          : textButton && (
              <TouchableOpacity
                onPress={textButton.onPress}
                accessibilityRole="button"
                accessibilityLabel={textButton.title}
              >
                <FText style={styles.textButton}>{textButton.title}</FText>
              </TouchableOpacity>
            )}
      </ImageWithButton>
    </View>
  );
};

const useStyles = themed(theme => ({
  page: {...StyleSheet.absoluteFill, backgroundColor: theme.background},
  ground: {backgroundColor: theme.backgroundSecondary},
  textButton: {...Fonts.type.bold16, color: theme.accent, textAlign: 'center'},
}));

const fixed = StyleSheet.create({
  picture: {width: IMAGE_SIZE, height: IMAGE_SIZE, marginBottom: 8},
  title: {marginBottom: 8},
  message: {marginHorizontal: 0, paddingBottom: 16},
  messageOverCode: {
    flexGrow: 1,
    justifyContent: 'flex-end',
    paddingTop: 16,
    paddingBottom: 24,
    marginBottom: 8,
    borderBottomLeftRadius: 16,
    borderBottomRightRadius: 16,
  },
  button: {width: 208, marginTop: 32, paddingHorizontal: 16},
});
