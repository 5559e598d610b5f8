import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {ArrowTickRight} from 'App/components/icons';
import {Gradient} from 'App/components/ui/images/Gradient';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {ScrollAnimatedView} from 'App/platform/scrolling/scrollAnimation';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {type Animated, StyleSheet, TouchableOpacity, View} from 'react-native';
import {PROMO_END, PROMO_HEIGHT, SEARCH_BAR_SHIFT} from './headerSizes';
import type {SearchInputData} from './homeBlocks';

type HeaderPromoProps = {
  data: SearchInputData;
  scrollY: Animated.Value;
  /** Whether the promotion has faded out, so that it can't be pressed. */
  isFadedOut: boolean;
};

const {isBigScreen} = deviceConfig;
const FADE = [SEARCH_BAR_SHIFT, PROMO_END] as const;

/** Promotion below the search bar. Its colours fill the background of the whole header. */
export const HeaderPromo = ({data, scrollY, isFadedOut}: HeaderPromoProps) => {
  const {title, subtitle, badge, link = ''} = data;
  const dispatch = useAppDispatch();

  const open = () => {
    dispatch(stuffActions.openUrl(link));
    IvuAnalytics.promoHeader('click', link);
  };

  return (
    <>
      <ScrollAnimatedView scrollY={scrollY} fade={FADE} style={StyleSheet.absoluteFill}>
        <Gradient colors={data.gradient} useAngle angle={135} style={StyleSheet.absoluteFill} />
      </ScrollAnimatedView>
      <TouchableOpacity
        activeOpacity={1}
        disabled={isFadedOut}
        onPress={open}
        style={styles.promo}
        accessibilityRole="button"
        accessibilityLabel={`${title}. ${subtitle}`}
        testID="searchInputBlockBanner"
      >
        <ScrollAnimatedView scrollY={scrollY} fade={FADE}>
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
        </ScrollAnimatedView>
      </TouchableOpacity>
    </>
  );
};

const styles = StyleSheet.create({
  promo: {position: 'absolute', bottom: 0, left: 0, right: 0},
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
