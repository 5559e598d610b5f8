import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {ArrowTickRight} from 'App/components/icons';
import {FText} from 'App/components/ui/FText';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import Animated, {interpolate, type SharedValue, useAnimatedStyle} from 'react-native-reanimated';
import {PROMO_END, PROMO_HEIGHT, SLIDE} from './headerSizes';
import type {SearchInputData} from './homeBlocks';

type HeaderPromoProps = {
  data: SearchInputData;
  /** How far the page is scrolled, on the UI thread. */
  scrollY: SharedValue<number>;
};

const {isBigScreen} = deviceConfig;
/** What is left of the promotion: the rounded edge of the header. */
const EDGE = 8;

/** A promotion below the search. As the page scrolls it fades and moves up behind the search. */
export const HeaderPromo = ({data, scrollY}: HeaderPromoProps) => {
  const {title, subtitle, badge, link = ''} = data;
  const dispatch = useAppDispatch();

  const folding = useAnimatedStyle(() => ({
    opacity: interpolate(scrollY.value, [SLIDE, PROMO_END], [1, 0], 'clamp'),
    height: interpolate(scrollY.value, [SLIDE, PROMO_END - EDGE], [PROMO_HEIGHT, EDGE], 'clamp'),
    top: interpolate(scrollY.value, [SLIDE, PROMO_END], [0, EDGE - PROMO_HEIGHT], 'clamp'),
  }));

  const reportView = useEffectEvent(() => IvuAnalytics.promoHeader('view', link));
  useEffect(() => reportView(), []);
  const open = () => {
    if (scrollY.value < PROMO_END) {
      dispatch(stuffActions.openUrl(link));
      IvuAnalytics.promoHeader('click', link);
    }
  };

  return (
    <TouchableOpacity
      activeOpacity={1}
      onPress={open}
      accessibilityRole="button"
      accessibilityLabel={`${title}. ${subtitle}`}
      testID="searchInputBlockBanner"
    >
      <Animated.View style={folding}>
        <View style={styles.text}>
          <FText style={styles.title} numberOfLines={1}>
            {title}
          </FText>
          <FText style={styles.subtitle} numberOfLines={1}>
            {subtitle}
          </FText>
          <View style={styles.badge}>
            <FText style={styles.badgeText}>{badge}</FText>
            <ArrowTickRight color={Colors.grey87} size={12} />
          </View>
        </View>
        <ImageWithErrorHandler
          source={{uri: isBigScreen ? data.bigBanner : data.banner}}
          style={styles.picture}
          containerStyle={styles.picturePlace}
          hideBackground
        />
      </Animated.View>
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  text: {
    height: PROMO_HEIGHT,
    justifyContent: 'center',
    alignItems: 'flex-start',
    maxWidth: isBigScreen ? 252 : 224,
    paddingLeft: LAYOUT_INDENT,
    gap: 2,
    zIndex: 1,
  },
  title: {...(isBigScreen ? Fonts.type.bold18 : Fonts.type.bold16), color: Colors.white},
  subtitle: {...(isBigScreen ? Fonts.type.base14 : Fonts.type.base12), color: Colors.white},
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
  picture: {width: isBigScreen ? 436 : 80, height: PROMO_HEIGHT},
  picturePlace: {position: 'absolute', top: 0, right: 0},
});
