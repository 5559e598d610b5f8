import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {ArrowTickDown, LocationIcon} from 'App/components/icons';
import {BonusBadge} from 'App/components/items/BonusBadge';
import {FakeSearchBar} from 'App/components/search/FakeSearchBar';
import {FText} from 'App/components/ui/FText';
import {Gradient} from 'App/components/ui/Gradient';
import {deviceConfig} from 'App/config/deviceConfig';
import {useNavBarBackground} from 'App/helpers/hooks/navBar';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getInstance} from 'App/navigation/navigationHandle';
import {selectedCity} from 'App/store/location';
import {selectUser} from 'App/store/user';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useIsFocused} from '@react-navigation/native';
import {useEffect, useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import Animated, {
  interpolate,
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';
import {HeaderPromo} from './HeaderPromo';
import {getHeaderHight, hasPromo, PROMO_END, SLIDE} from './headerSizes';
import type {SearchInputData} from './homeBlocks';

type MainHeaderProps = {
  onPress: () => void;
  /** How far the page is scrolled, on the UI thread. */
  scrollY: SharedValue<number>;
  insetTop: number;
  data: SearchInputData;
};

const {isIOS, hasNotchIos} = deviceConfig;

/** Whether the page is scrolled past the promotion. */
const useIsPromoGone = (scrollY: SharedValue<number>) => {
  const [isGone, setIsGone] = useState(false);
  useAnimatedReaction(
    () => scrollY.value > PROMO_END,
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
  const gradient = useAnimatedStyle(() => ({
    opacity: interpolate(scrollY.value, [SLIDE, PROMO_END], [1, 0], 'clamp'),
  }));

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
      {isPromoShown && <HeaderPromo data={data} scrollY={scrollY} />}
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
});
