import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {SocialNetwork} from 'App/api/records/user';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Loader} from 'App/components/ui/loading/Loader';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getProviders, type Provider} from 'App/helpers/user/providers';
import {getInstance} from 'App/navigation/navigationHandle';
import {openExternalTab} from 'App/platform/externalTab';
import {identityKits} from 'App/platform/kits/identityKits';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {stuffActions} from 'App/store/stuff';
import {type ReactNode, useEffect} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import {Login} from './Login';
import {SocialButton} from './SocialButton';
import {useSocialLogin, useSocialSignUp} from './useSocialLogin';

const UNAVAILABLE = 'Этот способ входа здесь недоступен. Выберите другой';

/** Width of an icon with its gap. */
const ICON_WIDTH = 52;
/** Width of both page margins together. */
const PAGE_MARGINS = 32;

const isKitProvider = (id: Provider): id is keyof typeof identityKits => id in identityKits;

const isIcon = (id: Provider) => 'isIcon' in Constants.socialIcons[id];

/** Returns a function that signs in through a provider: with its SDK, or on a web page. */
const useProviderSignIn = (networks?: readonly SocialNetwork[]) => {
  const dispatch = useAppDispatch();
  const openSignUp = useSocialSignUp();
  const {isBusy, setIsBusy, hasClosed, login} = useSocialLogin();

  /** Signs in through the provider's SDK, without a web page. */
  const signInWithKit = async (id: keyof typeof identityKits) => {
    setIsBusy(true);
    const user = await identityKits[id].login();
    if (hasClosed()) {
      return;
    }
    if (user) {
      login(id, user, hasAccount => !hasAccount && openSignUp(id, user.access_token));
    } else {
      setIsBusy(false);
    }
  };
  const openProviderPage = (id: Provider) => {
    // Use the server's URL only for Sber ID and MTS. The other providers also have a URL, but their
    // sign-in starts on the provider's own page.
    const startsOnWebsite = id === 'sberid' || id === 'mts';
    const url = startsOnWebsite ? networks?.find(network => network.const === id)?.url : undefined;
    openExternalTab();
    getInstance()?.push('SocialLogin', {content: <Login clientId={id} url={url} />});
  };
  const signIn = (id: Provider) => {
    IvuAnalytics.authorizationClick(id === 'tinkoff' ? 't-bank' : id);
    if (isKitProvider(id) && identityKits[id].isAvailable()) {
      signInWithKit(id);
    } else if (id === 'vk' || id === 'tinkoff') {
      // Both providers support the sign-in only through their SDK, which isn't available here.
      dispatch(stuffActions.showSnackbar({message: UNAVAILABLE}));
    } else {
      openProviderPage(id);
    }
  };
  return {isBusy, signIn};
};

const IconRow = ({icons}: {icons: ReactNode[]}) => {
  const {width} = useWindowDimensions();
  const fits = ICON_WIDTH * icons.length + PAGE_MARGINS < width;
  return fits ? (
    <View style={[styles.icons, styles.centred]}>{icons}</View>
  ) : (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.icons}
    >
      {icons}
    </ScrollView>
  );
};

/** Buttons of the sign-in providers that the server lists. */
export const SocialLoginBlock = () => {
  const dispatch = useAppDispatch();
  const networks = useAppSelector(({stuff}) => stuff.socialNetworks);
  const isFetching = useAppSelector(({stuff}) => stuff.fetchingSocialNetworks);
  const {isBusy, signIn} = useProviderSignIn(networks);
  const isMissing = !networks?.length;

  const load = () => {
    dispatch(stuffActions.getSocialNetworksRequest());
  };
  useEffect(() => {
    if (isMissing) {
      dispatch(stuffActions.getSocialNetworksRequest());
    }
  }, [isMissing, dispatch]);

  if (!networks) {
    // `isFetching` is undefined before the first request, and false after a failed one.
    return isFetching === false ? (
      <RetryLine text="Не удалось загрузить другие способы входа." onPress={load} />
    ) : (
      <Loader size={20} />
    );
  }

  const providers = getProviders(networks);
  const renderButton = (id: Provider) => (
    <SocialButton key={id} id={id} disabled={isBusy} onPress={signIn} />
  );
  return (
    <View style={styles.column}>
      <IconRow icons={providers.filter(isIcon).map(renderButton)} />
      {providers.filter(id => !isIcon(id)).map(renderButton)}
    </View>
  );
};

const styles = StyleSheet.create({
  column: {gap: 12},
  icons: {flexDirection: 'row', gap: 12},
  centred: {justifyContent: 'center'},
});
