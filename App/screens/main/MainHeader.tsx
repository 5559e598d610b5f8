import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {ArrowTickDown, LocationIcon} from 'App/components/icons';
import {BonusBadge} from 'App/components/items/BonusBadge';
import {FakeSearchBar} from 'App/components/search/FakeSearchBar';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useSystemBarsStyle} from 'App/helpers/hooks/navBar';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getInstance} from 'App/navigation/navigationHandle';
import {Inert} from 'App/platform/Inert';
import {ScrollAnimatedView} from 'App/platform/scrolling/scrollAnimation';
import {catalogActions} from 'App/store/catalog';
import {selectCityLabel} from 'App/store/location';
import {selectUser} from 'App/store/user';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useState} from 'react';
import {type Animated, StyleSheet, TouchableOpacity, View} from 'react-native';
import {HeaderPromo} from './HeaderPromo';
import {
  getCollapseDistance,
  getHeaderHight,
  hasPromo,
  PROMO_END,
  SEARCH_BAR_SHIFT,
} from './headerSizes';
import type {SearchInputData} from './homeBlocks';

type MainHeaderProps = {
  scrollY: Animated.Value;
  insetTop: number;
  data: SearchInputData;
};

const {isIOS, hasNotchIos} = deviceConfig;

const useIsPast = (scrollY: Animated.Value, end: number) => {
  const [isPast, setIsPast] = useState(false);
  useEffect(() => {
    const listener = scrollY.addListener(({value}) => setIsPast(value >= end));
    return () => scrollY.removeListener(listener);
  }, [scrollY, end]);
  return isPast;
};

const City = () => {
  const label = useAppSelector(selectCityLabel);
  const openCities = () => {
    getInstance()?.navigate('CityList');
    IvuAnalytics.settlementName('click', 'main');
  };
  return (
    <TouchableOpacity
      style={fixed.city}
      onPress={openCities}
      accessibilityRole="button"
      accessibilityLabel={`Город: ${label}`}
      testID="mainCityHeader"
    >
      <LocationIcon color={Colors.white} />
      <FText style={fixed.cityName} numberOfLines={1}>
        {label}
      </FText>
      <ArrowTickDown color={Colors.white} />
    </TouchableOpacity>
  );
};

const Bonus = () => {
  const bonus = useAppSelector(({user}) => user.bonus);
  const isShown = useAppSelector(
    state => !!selectUser(state)?.is_bonus_enabled && !!state.stuff.appManifest?.showBonus,
  );
  return isShown && bonus !== null ? (
    <BonusBadge bonus={bonus} onPress={() => getInstance()?.navigate('BonusInfo')} />
  ) : null;
};

/** City and bonuses. The search bar covers them once the page is scrolled. */
const TopRow = ({scrollY}: Pick<MainHeaderProps, 'scrollY'>) => {
  const isCovered = useIsPast(scrollY, SEARCH_BAR_SHIFT);
  return (
    <Inert isInert={isCovered}>
      <View style={fixed.top}>
        <City />
        <Bonus />
      </View>
    </Inert>
  );
};

/**
 * Header of the home page with the city, the search and a promotion. It collapses as the page
 * scrolls.
 */
export const MainHeader = ({scrollY, insetTop, data}: MainHeaderProps) => {
  const isPromoShown = hasPromo(data);
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const isPromoGone = useIsPast(scrollY, PROMO_END);
  const dispatch = useAppDispatch();
  // The header is dark, so the status bar's icons must be light.
  useSystemBarsStyle({statusBar: 'light', navBar: 'auto'}, useIsFocused());

  // Report the promotion once, when the header appears. A promotion that loads later isn't
  // reported.
  const reportView = useEffectEvent(() => {
    if (isPromoShown) {
      IvuAnalytics.promoHeader('view', data.link ?? '');
    }
  });
  useEffect(() => reportView(), []);

  const openSearch = () => {
    dispatch(catalogActions.setSearchQuery(''));
    getInstance()?.navigate('TabSearch', {
      screen: 'SearchContent',
      params: {isOpenedFromMain: true},
    });
    IvuAnalytics.viewSearchHistory('main');
  };

  const isPromoBehindSearch = isPromoShown && !isPromoGone;
  // On iOS, the header's height and the padding of its top row include the status bar.
  const top = isIOS ? 0 : insetTop;

  return (
    <View
      style={[fixed.header, {height: getHeaderHight(isPromoShown) + top, paddingTop: top}]}
      testID="cityHeader"
    >
      <ScrollAnimatedView
        scrollY={scrollY}
        rise={getCollapseDistance(isPromoShown)}
        style={styles.panel}
      >
        {isPromoShown && <HeaderPromo data={data} scrollY={scrollY} isFadedOut={isPromoGone} />}
      </ScrollAnimatedView>
      <TopRow scrollY={scrollY} />
      <ScrollAnimatedView scrollY={scrollY} rise={SEARCH_BAR_SHIFT} style={fixed.search}>
        <FakeSearchBar
          isStub
          onPress={openSearch}
          // Over the promotion, the search bar has its light colours in dark mode, too.
          isDarkMode={isDarkMode && !isPromoBehindSearch}
          style={fixed.searchBar}
          darkStyle={fixed.searchBarDark}
        />
      </ScrollAnimatedView>
    </View>
  );
};

const useStyles = themed(({isDarkMode}) => ({
  panel: {
    ...StyleSheet.absoluteFill,
    overflow: 'hidden',
    borderBottomLeftRadius: 16,
    borderBottomRightRadius: 16,
    backgroundColor: isDarkMode ? Colors.grey45 : Colors.grey87,
  },
}));

const fixed = StyleSheet.create({
  // Rendered before the page, so that screen readers read the header first. `zIndex` puts it on
  // top.
  header: {position: 'absolute', zIndex: 1, top: 0, left: 0, right: 0, pointerEvents: 'box-none'},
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
  search: {paddingHorizontal: LAYOUT_INDENT},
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
