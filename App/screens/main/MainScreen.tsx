import type {PageBlock} from 'App/components/blocks/blockTypes';
import {useScrollReset} from 'App/components/itemList/useScrollReset';
import {CurrencySignProvider} from 'App/components/items/CurrencySignProvider';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Page} from 'App/components/ui/layout/Page';
import {MainScreenSkeleton} from 'App/components/ui/skeletons/MainScreenSkeleton';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useHardwareBack} from 'App/helpers/hooks/useHardwareBack';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useTopOnTabPress} from 'App/helpers/hooks/useTopOnTabPress';
import {lazyComponent} from 'App/helpers/lazyComponent';
import type {ScreenProps} from 'App/navigation/screen';
import {getItemsForEvaluation} from 'App/store/catalog/reviews';
import {categoryActions} from 'App/store/category';
import {stuffActions} from 'App/store/stuff';
import {selectUser} from 'App/store/user';
import type {FlashListRef} from '@shopify/flash-list';
import {Suspense, useEffect, useEffectEvent, useRef, useState} from 'react';
import {AppState, BackHandler, Platform} from 'react-native';
import {MainBlocksList} from './MainBlocksList';
import {Thanks} from './Thanks';
import {useHomeBlocks} from './useHomeBlocks';

const ListUpdate = lazyComponent(
  async () => (await import('App/components/itemList/ListUpdateStatus')).ListUpdateStatus,
);
const ReviewDialog = lazyComponent(async () => (await import('./ReviewDialog')).ReviewDialog);

/** Shows the message that the server sends to all users. */
const useSystemToast = () => {
  const dispatch = useAppDispatch();
  const systemToast = useAppSelector(({stuff}) => stuff.appManifest?.systemToast);
  useEffect(() => {
    if (Object.keys(systemToast ?? {}).length > 0) {
      dispatch(stuffActions.handlerAction('systemToast', systemToast));
    }
  }, [systemToast, dispatch]);
};

/**
 * After the user has opened the camera, reloads the page whenever the app moves to the background,
 * so that it is up to date when they return.
 */
const useRefreshBehindCamera = () => {
  const dispatch = useAppDispatch();
  const shouldOpenCamera = useAppSelector(({stuff}) => stuff.shouldOpenCamera);
  const handleState = useEffectEvent((state: string) => {
    if (state === 'background' && shouldOpenCamera) {
      dispatch(categoryActions.homeBlocksRequest({row_num: 0, reset: true, isInBackground: true}));
    }
  });
  useEffect(() => {
    const subscription = AppState.addEventListener('change', state => handleState(state));
    return () => subscription.remove();
  }, []);
};

const useWasFocused = (isFocused: boolean) => {
  const [wasFocused, setWasFocused] = useState(isFocused);
  if (isFocused && !wasFocused) {
    setWasFocused(true);
  }
  return wasFocused;
};

/** Server-driven home page. */
const MainScreen = ({navigation, route}: ScreenProps<'Catalog'>) => {
  const isFocused = useIsScreenFocused();
  const wasFocused = useWasFocused(isFocused);
  const {blocks, isLoading, retry, refresh, loadMore, ...pages} = useHomeBlocks();
  const isAskedToRate = useAppSelector(
    state => !!selectUser(state) && !!getItemsForEvaluation(state)?.length,
  );
  const list = useRef<FlashListRef<PageBlock>>(null);

  useSystemToast();
  // On this page, the back button of Android leaves the app. Browsers handle their own back button.
  useHardwareBack(Platform.OS === 'web' ? undefined : () => BackHandler.exitApp());
  useRefreshBehindCamera();
  useTopOnTabPress(list);
  useScrollReset(pages, list);

  // Wait until the page is focused. While a page from a link covers it, the blocks have no size,
  // and the list would render nearly all of them.
  if (!wasFocused) {
    return <MainScreenSkeleton />;
  }
  if (blocks.length === 0) {
    return isLoading ? <MainScreenSkeleton /> : <RetryButton withoutNavBar onPress={retry} />;
  }
  return (
    <Page testID="mainContainer">
      <CurrencySignProvider isStale={pages.isStale}>
        <MainBlocksList
          listRef={list}
          data={blocks}
          isFocused={isFocused}
          onEndReached={loadMore}
          onRefresh={refresh}
        />
      </CurrencySignProvider>
      {pages.isOtherCityShown && (
        <Suspense>
          <ListUpdate hasFailed failure="Страница не обновилась." onRetry={retry} />
        </Suspense>
      )}
      {isAskedToRate && (
        <Suspense>
          <ReviewDialog />
        </Suspense>
      )}
      {/* After a survey, the route has the param `isVisibleModal`. */}
      <Thanks
        visible={!!route.params?.isVisibleModal}
        onHide={() => navigation.setParams({isVisibleModal: false})}
      />
    </Page>
  );
};

export default MainScreen;
