import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {HomeBlock} from 'App/api/records/banner';
import {CloseIcon} from 'App/components/icons';
import {ImageWithButton} from 'App/components/ui/ImageWithButton';
import {RetryButton} from 'App/components/ui/RetryButton';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {MainScreenSkeleton} from 'App/components/ui/skeletons/MainScreenSkeleton';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {usePrevious} from 'App/helpers/hooks/usePrevious';
import type {ScreenProps} from 'App/navigation/screen';
import {categoryActions} from 'App/store/category';
import {getSelectedCityId} from 'App/store/location';
import {isConnectedSelector, stuffActions} from 'App/store/stuff';
import {selectCurrencyGrapheme, selectUserID} from 'App/store/user';
import {Colors} from 'App/theme/Colors';
import {Images} from 'App/theme/Images';
import {themed} from 'App/theme/themed';
import {useIsFocused, useScrollToTop} from '@react-navigation/native';
import type {FlashListRef} from '@shopify/flash-list';
import {useCallback, useEffect, useEffectEvent, useRef} from 'react';
import {AppState, BackHandler, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {MainBlocksList} from './MainBlocksList';

type MainParams = {isVisibleModal?: boolean};

/** What the prices and offers of the page depend on. Nothing while the start still finds it out. */
const useAudience = () => {
  const cityId = useAppSelector(getSelectedCityId);
  const currency = useAppSelector(selectCurrencyGrapheme);
  const userId = useAppSelector(selectUserID);
  return {cityId, key: cityId && `${cityId} ${currency} ${userId}`};
};

/** Loads the page when there is none, and anew when it is seen again after the city, the currency or the user changed. */
const useHomeBlocks = (isFocused: boolean) => {
  const dispatch = useAppDispatch();
  const {homeBlocks, fetchingHome, error} = useAppSelector(({category}) => category);
  const isConnected = useAppSelector(isConnectedSelector);
  const wasConnected = usePrevious(isConnected);
  const audience = useAudience();
  const loadedFor = useRef<typeof audience.key>(undefined);
  const isEmpty = homeBlocks.length === 0;

  const request = useCallback(
    (row = 0, isReset = true) => dispatch(categoryActions.homeBlocksRequest(row, isReset)),
    [dispatch],
  );

  // Only at the start, unless the app's start has asked already: later an empty page waits for its retry.
  const loadFirst = useEffectEvent(() => {
    if (isEmpty && !fetchingHome) {
      request();
    }
  });
  useEffect(() => loadFirst(), []);

  useEffect(() => {
    const {key} = audience;
    if (!key || !isFocused || key === loadedFor.current) {
      return;
    }
    // A change during a request is asked for too: the answer under way has the old prices.
    const isChange = loadedFor.current !== undefined;
    loadedFor.current = key;
    if (isChange) {
      request();
    }
  }, [audience, isFocused, request]);

  useEffect(() => {
    if (isConnected && wasConnected === false && error && isEmpty) {
      request();
    }
  }, [isConnected, wasConnected, error, isEmpty, request]);

  return {
    blocks: homeBlocks,
    cityId: audience.cityId,
    isLoading: fetchingHome,
    hasFailedOffline: !isConnected && !!error,
    reload: () => request(),
    refresh: () => !fetchingHome && request(),
    loadMore: () => {
      const last = homeBlocks.at(-1);
      if (last && !last.isLast && !fetchingHome) {
        request(last.row_num, false);
      }
    },
  };
};

const Thanks = ({onHide}: {onHide: () => void}) => {
  const isDarkMode = useIsDarkMode();
  return (
    <CustomSwipeModal
      visible
      isFullScreen
      showHeader
      isDarkMode={isDarkMode}
      onHideModal={onHide}
      HeaderRightIcon={() => <CloseIcon color={isDarkMode ? Colors.white : Colors.grey100} />}
      onPressHeaderRightButton={onHide}
      accessibilityLabel="Закрыть"
    >
      <ImageWithButton
        isDarkMode={isDarkMode}
        imageUri={Images.thanks}
        imageStyle={{width: 224, height: 156}}
        title="Спасибо за участие!"
        description={
          'Мы уже приступили к обработке ваших ответов. Уверены, там много полезного.\nУдачных вам покупок!'
        }
        buttonTitle="Продолжить покупки"
        onPress={onHide}
      />
    </CustomSwipeModal>
  );
};

/** The home page, which the server composes. */
const MainScreen = ({navigation, route}: ScreenProps<MainParams>) => {
  const dispatch = useAppDispatch();
  const styles = getStyles(useIsDarkMode());
  const isFocused = useIsFocused();
  const {top} = useSafeAreaInsets();
  const list = useRef<FlashListRef<HomeBlock>>(null);
  const home = useHomeBlocks(isFocused);
  const isManifestLoading = useAppSelector(({stuff}) => stuff.appManifestFetching);
  const shouldOpenCamera = useAppSelector(({stuff}) => stuff.shouldOpenCamera);
  const systemToast = useAppSelector(({stuff}) => stuff.appManifest?.systemToast);
  useScrollToTop(list as never);

  // Another city has other goods.
  const lastCityId = usePrevious(home.cityId);
  useEffect(() => {
    if (lastCityId && lastCityId !== home.cityId) {
      list.current?.scrollToOffset({offset: 0, animated: false});
    }
  }, [home.cityId, lastCityId]);

  useEffect(() => IvuAnalytics.hit('main'), []);
  useEffect(() => {
    if (Object.keys(systemToast ?? {}).length > 0) {
      dispatch(stuffActions.handlerAction('systemToast', systemToast));
    }
  }, [systemToast, dispatch]);

  useEffect(() => {
    if (!isFocused) {
      return;
    }
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      BackHandler.exitApp();
      return true;
    });
    return () => subscription.remove();
  }, [isFocused]);

  const handleAppState = useEffectEvent((state: string) => {
    if (state === 'background' && shouldOpenCamera) {
      home.refresh();
    }
  });
  useEffect(() => {
    const subscription = AppState.addEventListener('change', state => handleAppState(state));
    return () => subscription.remove();
  }, []);

  if (home.blocks.length === 0) {
    const isLoading = home.isLoading || isManifestLoading;
    return isLoading && !home.hasFailedOffline ? (
      <MainScreenSkeleton />
    ) : (
      <RetryButton withoutNavBar onPress={home.reload} />
    );
  }
  return (
    <View style={styles.page} testID="mainContainer">
      <MainBlocksList
        testID="mainContainerView"
        listRef={list}
        data={home.blocks}
        route={route}
        listId={route.key}
        insetTop={top}
        isFocused={isFocused}
        onEndReached={home.loadMore}
        onRefresh={home.refresh}
      />
      {!!route.params?.isVisibleModal && (
        <Thanks onHide={() => navigation.setParams({isVisibleModal: false})} />
      )}
    </View>
  );
};

export default MainScreen;

const getStyles = themed(isDarkMode => ({
  page: {flex: 1, backgroundColor: isDarkMode ? Colors.grey87 : Colors.white},
}));
