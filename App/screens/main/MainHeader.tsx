import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {ArrowTickDown, ArrowTickRight, LocationIcon} from 'App/components/icons';
import {BonusBadge} from 'App/components/items/BonusBadge';
import {FakeSearchBar} from 'App/components/search/FakeSearchBar';
import {FText} from 'App/components/ui/FText';
import {Gradient} from 'App/components/ui/Gradient';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {deviceConfig} from 'App/config/deviceConfig';
import {useNavBarBackground} from 'App/helpers/hooks/navBar';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getInstance} from 'App/navigation/navigationHandle';
import {selectedCity} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';
import {selectUser} from 'App/store/user';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import Animated, {
  interpolate,
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';
import {getHeaderHight, hasPromo, PROMO_HEIGHT, SLIDE} from './headerSizes';
import type {SearchInputData} from './homeBlocks';

type MainHeaderProps = {
  onPress: () => void;
  /** How far the page is scrolled, on the UI thread. */
  scrollY: SharedValue<number>;
  insetTop: number;
  data: SearchInputData;
};

const {isIOS, hasNotchIos, isBigScreen} = deviceConfig;
/** What is left of the promotion: the rounded edge of the header. */
const EDGE = 8;
const threshold = SLIDE + PROMO_HEIGHT;

/** Whether the page is scrolled past the promotion. */
const useIsPromoGone = (scrollY: SharedValue<number>) => {
  const [isGone, setIsGone] = useState(false);
  useAnimatedReaction(
    () => scrollY.value > threshold,
    (isPast, wasPast) => {
      if (isPast !== wasPast) {
        scheduleOnRN(setIsGone, isPast);
      }
    },
  );
  return isGone;
};

/** Keeps the system's bars readable over the dark header. */
const useBars = () => {
  const isFocused = useIsFocused();
  const isOnboarding = useAppSelector(({onboarding}) => onboarding.onBoarding.visible);
  const {setBarsStyle} = useNavBarBackground();
  useEffect(() => {
    setBarsStyle(
      isFocused
        ? {statusBar: 'light', navBar: isOnboarding ? 'light' : 'auto'}
        : {statusBar: 'auto', navBar: 'auto'},
    );
  }, [isFocused, isOnboarding, setBarsStyle]);
};

const City = () => {
  const {name} = useAppSelector(selectedCity);
  const openCities = () => {
    getInstance()?.navigate('CityList', {
      title: 'Город',
      city: {},
      shouldUpdateCity: true,
      pageType: 'delivery_city',
    });
    IvuAnalytics.settlementName('click', 'main');
  };
  return (
    <TouchableOpacity
      style={fixed.city}
      onPress={openCities}
      accessibilityRole="button"
      accessibilityLabel={`Город: ${name ?? 'не выбран'}`}
      testID="mainCityHeader"
    >
      <LocationIcon color={Colors.white} />
      <FText style={fixed.cityName} numberOfLines={1}>
        {name}
      </FText>
      <ArrowTickDown color={Colors.white} />
    </TouchableOpacity>
  );
};

const Bonus = () => {
  const bonus = useAppSelector(({user}) => user.bonus ?? 0);
  const isShown = useAppSelector(
    state => !!selectUser(state)?.is_bonus_enabled && !!state.stuff.appManifest?.showBonus,
  );
  return isShown ? (
    <BonusBadge bonus={bonus} onPress={() => getInstance()?.navigate('BonusInfo')} />
  ) : null;
};

/** The city, the search and a promotion over the top of the home page. It folds up as the page scrolls. */
export const MainHeader = (props: MainHeaderProps) => {
  const {onPress, scrollY, insetTop, data} = props;
  const isPromoShown = hasPromo(data);
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const styles = getStyles(isDarkMode);
  const isPromoGone = useIsPromoGone(scrollY);
  useBars();

  const header = useAnimatedStyle(() => ({
    transform: [{translateY: interpolate(scrollY.value, [0, SLIDE], [0, -SLIDE], 'clamp')}],
  }));
  const cityRow = useAnimatedStyle(() => ({
    transform: [{translateY: interpolate(scrollY.value, [0, SLIDE], [0, SLIDE], 'clamp')}],
  }));
  const promo = useAnimatedStyle(() => ({
    opacity: interpolate(scrollY.value, [SLIDE, threshold], [1, 0], 'clamp'),
    height: interpolate(scrollY.value, [SLIDE, threshold - EDGE], [PROMO_HEIGHT, EDGE], 'clamp'),
    top: interpolate(scrollY.value, [SLIDE, threshold], [0, EDGE - PROMO_HEIGHT], 'clamp'),
  }));
  const gradient = useAnimatedStyle(() => ({
    opacity: interpolate(scrollY.value, [SLIDE, threshold], [1, 0], 'clamp'),
  }));

  const {link = ''} = data;
  const reportPromo = useEffectEvent(() => {
    if (isPromoShown) {
      IvuAnalytics.promoHeader('view', link);
    }
  });
  useEffect(() => reportPromo(), []);
  const openPromo = () => {
    if (link && scrollY.value < threshold) {
      dispatch(stuffActions.openUrl(link));
      IvuAnalytics.promoHeader('click', link);
    }
  };

  return (
    <Animated.View style={[styles.header, header]} testID="cityHeader">
      {isPromoShown && (
        <Animated.View
          style={[
            fixed.gradient,
            {height: getHeaderHight(true) + (isIOS ? 0 : insetTop)},
            gradient,
          ]}
        >
          <Gradient colors={data.gradient} useAngle angle={135} style={StyleSheet.absoluteFill} />
        </Animated.View>
      )}
      {!isIOS && <View style={{height: insetTop}} />}
      <Animated.View style={[fixed.top, cityRow]}>
        <City />
        <Bonus />
      </Animated.View>
      <View style={fixed.search}>
        <FakeSearchBar
          isStub
          onPress={onPress}
          isDarkMode={isDarkMode && (!isPromoShown || isPromoGone)}
          style={fixed.searchBar}
          darkStyle={fixed.searchBarDark}
        />
      </View>
      {isPromoShown && (
        <TouchableOpacity
          activeOpacity={1}
          onPress={openPromo}
          accessibilityRole="button"
          accessibilityLabel={`${data.title}. ${data.subtitle}`}
          testID="searchInputBlockBanner"
        >
          <Animated.View style={promo}>
            <View style={fixed.promoText}>
              <FText style={fixed.promoTitle} numberOfLines={1}>
                {data.title}
              </FText>
              <FText style={fixed.promoSubtitle} numberOfLines={1}>
                {data.subtitle}
              </FText>
              <View style={fixed.badge}>
                <FText style={fixed.badgeText}>{data.badge}</FText>
                <ArrowTickRight color={Colors.grey87} size={12} />
              </View>
            </View>
            <ImageWithErrorHandler
              source={{uri: isBigScreen ? data.bigBanner : data.banner}}
              style={fixed.promoPicture}
              containerStyle={fixed.promoPicturePlace}
              hideBackground
            />
          </Animated.View>
        </TouchableOpacity>
      )}
    </Animated.View>
  );
};

const getStyles = themed(isDarkMode => ({
  header: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 1,
    overflow: 'hidden',
    borderBottomLeftRadius: 16,
    borderBottomRightRadius: 16,
    backgroundColor: isDarkMode ? Colors.grey45 : Colors.grey87,
  },
}));

const fixed = StyleSheet.create({
  gradient: {position: 'absolute', top: 0, left: 0, right: 0},
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 24,
    paddingTop: isIOS ? (hasNotchIos ? 60 : 35) : 8,
    paddingHorizontal: LAYOUT_INDENT,
  },
  city: {flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4, height: 32},
  cityName: {...Fonts.type.bold14, color: Colors.white, flexShrink: 1},
  search: {paddingHorizontal: LAYOUT_INDENT, zIndex: 1},
  searchBar: {
    marginTop: 16,
    marginBottom: 8,
    paddingHorizontal: 0,
    borderBottomLeftRadius: 8,
    borderBottomRightRadius: 8,
    backgroundColor: Colors.transparent,
  },
  searchBarDark: {backgroundColor: Colors.transparent},
  promoText: {
    height: PROMO_HEIGHT,
    justifyContent: 'center',
    maxWidth: isBigScreen ? 252 : 224,
    paddingLeft: LAYOUT_INDENT,
    gap: 2,
    zIndex: 1,
    alignItems: 'flex-start',
  },
  promoTitle: {...Fonts.type.bold16, color: Colors.white},
  promoSubtitle: {...Fonts.type.base12, color: Colors.white},
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    height: 20,
    borderRadius: 10,
    paddingHorizontal: 8,
    backgroundColor: Colors.badgeBackground,
  },
  badgeText: {...Fonts.type.bold11, color: Colors.grey87},
  promoPicture: {width: isBigScreen ? 436 : 80, height: PROMO_HEIGHT},
  promoPicturePlace: {position: 'absolute', top: 0, right: 0},
});
