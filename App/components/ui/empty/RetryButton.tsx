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
  /** Retries the request. Also called when the connection returns. */
  onPress?: () => void;
  isDarkMode?: boolean;
  /** Asks the user to sign in instead of retrying. */
  needLogin?: boolean;
  title?: string;
  text?: string;
  /** Second action, below the button. */
  textButton?: {title: string; onPress: () => void};
  /** Adds space for the status bar, because the screen has no header. */
  withoutNavBar?: boolean;
  /** Never shows the pickup code. */
  isOnlyStub?: boolean;
  /** Set where screens can't be opened. The sign-in buttons then do nothing. */
  withoutNavigation?: boolean;
};

/**
 * Pickup code that lets the user collect an order even if the app can't load. Null if there is
 * none. The app's root provides it.
 */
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

/**
 * Returns an explanation of the failure, and a function that updates the explanation after a retry.
 * Other requests that fail before the retry don't change the explanation.
 */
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

const getSignInContent = (navigation: ReturnType<typeof getInstance>) => ({
  message: NEED_LOGIN,
  buttonTitle: 'Войти',
  press: () => navigation?.navigate('SignScreens', {screen: 'Login'}),
  textButton: {
    title: 'Создать аккаунт',
    onPress: () => navigation?.navigate('SignUp', {pageType: 'registrate'}),
  },
});

/**
 * Shown if something failed to load, or if the user must sign in. Explains the reason and retries
 * on a press or when the connection returns. While the user's data is still loading, it shows a
 * loader instead of asking them to sign in.
 */
export const RetryButton = (props: RetryButtonProps) => {
  const {needLogin, onPress, withoutNavigation} = props;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const styles = useStyles(isDarkMode);
  const {top} = useSafeAreaInsets();
  const [failure, updateFailure] = useFailure();
  const pickupCode = useContext(PickupCodeContext);
  // Let the user collect an order even if the app can't load.
  const withCode = !!pickupCode && !needLogin && !props.isOnlyStub;

  const isUserLoading = useAppSelector(({user}) => user.fetching);

  const navigation = withoutNavigation ? undefined : getInstance();
  const retry = () => {
    if (onPress) {
      onPress();
      updateFailure();
    }
  };
  const isOffline = useRetryWhenOnline(needLogin ? undefined : retry);
  if (needLogin && isUserLoading) {
    return <Loader style={styles.page} />;
  }
  const {message, buttonTitle, press, textButton} = needLogin
    ? getSignInContent(navigation)
    : {
        message: isOffline ? FAILURES.offline : failure,
        buttonTitle: 'Обновить',
        press: retry,
        textButton: props.textButton,
      };

  const secondAction = textButton && (
    <TouchableOpacity
      onPress={textButton.onPress}
      accessibilityRole="button"
      accessibilityLabel={textButton.title}
    >
      <FText style={styles.textButton}>{textButton.title}</FText>
    </TouchableOpacity>
  );
  return (
    <View style={[styles.page, props.withoutNavBar && {paddingTop: top}]}>
      <ImageWithButton
        imageUri={message.picture}
        imageStyle={fixed.picture}
        title={props.title ?? message.title}
        titleStyle={fixed.title}
        description={props.text ?? message.text}
        buttonTitle={buttonTitle}
        buttonStyle={fixed.button}
        onPress={press}
        isDarkMode={isDarkMode}
        style={[ApplicationStyles.layoutPadding, fixed.message, withCode && fixed.messageOverCode]}
        backgroundStyle={withCode && styles.ground}
      >
        {withCode ? pickupCode : secondAction}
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
