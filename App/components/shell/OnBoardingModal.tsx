import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {OnboardingPage} from 'App/api/records/app';
import {CloseIcon} from 'App/components/icons';
import {BUTTON_TYPES, type ButtonType} from 'App/components/ui/buttons/Button';
import {Carousel, type CarouselHandle} from 'App/components/ui/carousel/Carousel';
import {Gradient} from 'App/components/ui/images/Gradient';
import {ImageWithButton} from 'App/components/ui/images/ImageWithButton';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {Centred} from 'App/components/ui/layout/Centred';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {getTransformBlockStyle, getTransformTextStyle} from 'App/helpers/block/serverStyles';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getOnboarding, type OnboardingParams, onboardingActions} from 'App/store/onboarding';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {getTheme} from 'App/theme/theme';
import {useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {OnBoardingStrips} from './OnBoardingStrips';

const {isIOS, isTablet, hasNotchIos} = deviceConfig;
const TABLET_WIDTH = 720;
const GREETING = 'greeting';
/** Unlike photos of items, these pictures need no grey tint. */
const NO_BACKGROUND = {hideBackground: true};
const {onBoardingPush, onBoardingTracking} = Constants.permissionTypes;
const PERMISSIONS: string[] = [onBoardingPush, onBoardingTracking];

/** Size and position of the picture behind the text, relative to the page's height. */
const getBackdrop = (isLandscape: boolean) => {
  if (!isTablet) {
    return {share: 0.49, top: hasNotchIos ? '15%' : '10%'} as const;
  }
  return {share: isIOS && isLandscape ? 0.8 : 0.62, top: isLandscape ? '5%' : '10%'} as const;
};

const getButtonType = ({buttonType, secondButtonTitle}: OnboardingPage): ButtonType | undefined => {
  // The server may send a type that this version of the app doesn't have.
  if (buttonType && Object.hasOwn(BUTTON_TYPES, buttonType)) {
    return buttonType as ButtonType;
  }
  return secondButtonTitle ? 'primaryS' : undefined;
};

type PageProps = {
  page: OnboardingPage;
  /** With progress stripes, the picture is behind the text instead of above it. */
  withStripes: boolean;
  isDarkMode: boolean;
  onPress: (handler?: string, params?: OnboardingPage['buttonHandlerParams']) => void;
};

const Backdrop = ({uri}: {uri: string}) => {
  const {screen, isLandscape} = useOrientation();
  const {share, top} = getBackdrop(isLandscape);
  const size = screen.height * share;
  return (
    <View style={[styles.backdrop, {top}]}>
      <ImageWithErrorHandler
        source={{uri}}
        style={{width: size, height: size}}
        {...NO_BACKGROUND}
        withoutStub
      />
    </View>
  );
};

const Page = ({page, withStripes, isDarkMode, onPress}: PageProps) => {
  const isWide = useOrientation().screen.width > TABLET_WIDTH;
  const buttonWidth = isWide ? 432 : '85%';
  const hasSecond = !!page.secondButtonTitle;
  // The server's text colours are for light mode.
  const darkText = isDarkMode && {color: getTheme(true).text};
  return (
    <View style={styles.page}>
      {!!page.backgroundLinearParams?.colors && (
        <Gradient {...page.backgroundLinearParams} style={StyleSheet.absoluteFill} />
      )}
      {withStripes && !!page.imageUri && <Backdrop uri={page.imageUri} />}
      <ImageWithButton
        isDarkMode={isDarkMode}
        darkStyle={styles.clear}
        style={[
          styles.block,
          withStripes && styles.overBackdrop,
          getTransformBlockStyle(page.containerStyle ?? {}),
        ]}
        imageUri={withStripes ? undefined : page.imageUri}
        imageStyle={isTablet ? styles.widePicture : styles.picture}
        imageParams={NO_BACKGROUND}
        title={page.title}
        titleStyle={[
          getTransformTextStyle(page.titleStyle),
          isWide && getTransformTextStyle(page.tabletTitleStyle),
          darkText,
        ]}
        description={page.description}
        descriptionStyle={[
          // Set no width on narrow screens. A percentage would be relative to the text's own width and
          // cut the text off.
          isWide && styles.wideText,
          getTransformTextStyle(page.descriptionStyle),
          isWide && getTransformTextStyle(page.descriptionTabletStyle),
          darkText,
        ]}
        buttonTitle={page.buttonTitle}
        buttonType={getButtonType(page)}
        buttonStyle={[{width: buttonWidth}, !hasSecond && styles.onlyButton]}
        buttonLinearParams={page.buttonLinearParams}
        onPress={() => onPress(page.buttonHandler, page.buttonHandlerParams)}
        isButtons={hasSecond}
        secondButtonTitle={page.secondButtonTitle}
        secondButtonType={withStripes ? 'secondaryM' : 'secondaryS'}
        secondButtonStyle={styles.second}
        secondButtonDarkStyle={getTransformBlockStyle(page.buttonDarkStyle ?? {})}
        buttonsContainerStyle={styles.buttons}
        onSecondPress={() => onPress(page.secondButtonHandler, page.secondButtonHandlerParams)}
      />
    </View>
  );
};

type SheetProps = {pages: OnboardingPage[]; params: OnboardingParams};

/**
 * Returns a function that runs the handler of a button, and then calls `proceed`. If the button asks
 * for a permission, waits for the user's answer first.
 */
const useButtonHandler = (pageNumber: number, proceed: (analyticsEvent?: string) => void) => {
  const dispatch = useAppDispatch();
  return (handler?: string, handlerProps: OnboardingPage['buttonHandlerParams'] = {}) => {
    const {custom_str: analyticsEvent, type: permission = ''} = handlerProps;
    // Treat unknown permissions like any other handler. `messagePermission` would never call back
    // for them, so the button would do nothing.
    if (handler === 'messagePermissions' && PERMISSIONS.includes(permission)) {
      const handleAnswer = () => {
        proceed(analyticsEvent);
        if (permission === onBoardingTracking) {
          IvuAnalytics.onboarding('agree', pageNumber);
        }
      };
      dispatch(stuffActions.messagePermission(permission, handleAnswer));
      return;
    }
    if (handler) {
      dispatch(stuffActions.handlerAction(handler, handlerProps));
    }
    proceed(analyticsEvent);
  };
};

const useOnboardingSteps = ({pages, params: {id}}: SheetProps) => {
  const dispatch = useAppDispatch();
  const carousel = useRef<CarouselHandle>(null);
  const [current, setCurrent] = useState(0);
  const isLast = current === pages.length - 1;

  const hide = () => {
    dispatch(onboardingActions.hideOnBoardingModal());
    if (id && id !== GREETING) {
      IvuAnalytics.onboarding(`close-${id}`);
    }
  };
  const pressClose = () => {
    IvuAnalytics.onboarding('close', current + 1);
    hide();
  };
  const handlePageChange = (page: number) => {
    setCurrent(page);
    IvuAnalytics.onboarding('view', page + 1);
  };
  const proceed = (analyticsEvent?: string) => {
    if (analyticsEvent) {
      IvuAnalytics.onboarding(analyticsEvent, current + 1);
    }
    if (isLast) {
      hide();
    } else {
      carousel.current?.animateToPage(current + 1);
    }
  };

  const runHandler = useButtonHandler(current + 1, proceed);
  const pressButton: PageProps['onPress'] = (handler, handlerProps) => {
    const onlyOpensNextPage = !handler && !isLast;
    if (id === GREETING && current === 0 && onlyOpensNextPage) {
      // `handlePageChange` reports only the later pages, so report the first one here.
      IvuAnalytics.onboarding('view', 1);
    }
    runHandler(handler, handlerProps);
  };
  return {carousel, current, isLast, hide, pressClose, pressButton, handlePageChange};
};

/**
 * Introduces a feature on a few pages, or asks for a permission. With `withStripes`, the sheet has
 * no header, and several pages have progress stripes at the top instead of dots below.
 */
const OnBoardingSheet = ({pages, params}: SheetProps) => {
  const {id, type, withStripes = false, withDarkMode} = params;
  const isAppDark = useIsDarkMode();
  const isDarkMode = !!withDarkMode || isAppDark;
  const {carousel, current, isLast, hide, pressClose, pressButton, handlePageChange} =
    useOnboardingSteps({pages, params});
  // Only this onboarding leaves the page underneath visible.
  const coversScreen = id !== 'partial_order';
  // New users can close the onboarding only on its last page.
  const canClose = isLast || type !== 'new-user';
  const closeColor = isDarkMode ? Colors.white : Colors.grey38;

  const content = pages.map((page, index) => (
    <Page
      // biome-ignore lint/suspicious/noArrayIndexKey: pages have no ids and never change their order
      key={index}
      page={page}
      withStripes={withStripes}
      isDarkMode={isDarkMode}
      onPress={pressButton}
    />
  ));
  return (
    <CustomSwipeModal
      visible
      blockHideSwipe
      staysOpenOnLink
      onHideModal={hide}
      isDarkMode={isDarkMode}
      coverScreen={coversScreen}
      showHeader={!withStripes}
      withCustomHeader={withStripes}
      style={withStripes && styles.toEdges}
      HeaderRightIcon={canClose ? () => <CloseIcon color={closeColor} /> : undefined}
      onPressHeaderRightButton={hide}
      accessibilityLabel="Закрыть"
      // 1 ms, so that the greeting appears at once. 0 would mean the default duration.
      animationInTiming={id === GREETING ? 1 : undefined}
    >
      <Centred>
        {pages.length > 1 ? (
          <>
            {withStripes && (
              <OnBoardingStrips
                count={pages.length}
                current={current}
                color={closeColor}
                onClose={canClose ? pressClose : undefined}
              />
            )}
            <Carousel
              ref={carousel}
              swipe={false}
              bullets={!withStripes}
              typeDot={isDarkMode ? 'default' : 'opaque'}
              onAnimateNextPage={handlePageChange}
              style={coversScreen && styles.full}
            >
              {content}
            </Carousel>
          </>
        ) : (
          content
        )}
      </Centred>
    </CustomSwipeModal>
  );
};

export const OnBoardingModal = () => {
  const {visible, pages, params} = useAppSelector(getOnboarding);
  const hasSplashEnded = useAppSelector(({stuff}) => stuff.isLoaded);
  const isReady = hasSplashEnded || deviceConfig.isDetoxWithOnboarding;
  // The key makes another onboarding start on its first page.
  return visible && pages.length > 0 && isReady ? (
    <OnBoardingSheet key={params.id} pages={pages} params={params} />
  ) : null;
};

const styles = StyleSheet.create({
  // The background extends behind the system bars. `OnBoardingStrips` keeps its own distance from
  // the status bar.
  toEdges: {paddingTop: 0, paddingBottom: 0},
  full: {flex: 1},
  page: {flex: 1, overflow: 'hidden'}, // the picture behind the text may be wider than the page
  backdrop: {position: 'absolute', alignSelf: 'center'},
  // Lets the page's background and picture show through.
  clear: {backgroundColor: Colors.transparent, borderTopWidth: 0},
  block: {flexGrow: 1, paddingBottom: 40},
  overBackdrop: {justifyContent: 'flex-end'},
  picture: {width: 172, height: 115, marginBottom: 16},
  widePicture: {width: 270, height: 180, marginBottom: 24},
  wideText: {width: 432},
  onlyButton: {marginTop: 24},
  buttons: {flexDirection: 'column', alignSelf: 'stretch', height: 'auto', gap: 8},
  second: {marginLeft: 0},
});
