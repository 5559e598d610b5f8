import type {BannerRecord} from 'App/api/records/banner';
import type {Trademark} from 'App/api/records/trademark';
import {Banners} from 'App/components/banners/Banners';
import {useOpenBanner} from 'App/components/banners/useOpenBanner';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle} from 'react-native';

type BushesHeaderProps = {
  trademark: Partial<Trademark>;
  banners?: BannerRecord[];
  withoutIndent?: boolean;
  style?: StyleProp<ViewStyle>;
};

const {trademarks: PLACE_ID} = Constants.banners.placeId;

const {isTablet} = deviceConfig;
const LOGO = isTablet ? 148 : 80;
const LOGO_PICTURE = isTablet ? 100 : 64;
const BANNER_RATIO = isTablet ? 3.52 : 3.32;

const TrademarkBanners = ({trademark, banners}: BushesHeaderProps) => {
  const {width} = useWindowDimensions();
  const openBanner = useOpenBanner(trademark.id);
  return (
    <Banners
      banners={banners}
      pageType="TrademarkBushes"
      placeId={PLACE_ID}
      categoryId={trademark.id}
      delay={TimeDelay.delay3000}
      height={(width - 2 * LAYOUT_INDENT) / BANNER_RATIO}
      containerStyle={fixed.banners}
      bannerStyles={fixed.banner}
      resizeMode="cover"
      withMargin
      onBannerPress={trademark.id ? openBanner : undefined}
    />
  );
};

/** Header of a brand page, with logo, name, description and banners. */
export const BushesHeader = ({trademark, banners, withoutIndent, style}: BushesHeaderProps) => {
  const {name, listing_image, description} = trademark;
  const styles = useStyles();
  const text = !!description && <FText style={styles.description}>{description}</FText>;
  return (
    <View style={[styles.header, style]} testID="bushHeader">
      {(!!name || !!listing_image) && (
        <View style={[styles.row, !withoutIndent && styles.indent]}>
          {!!listing_image && (
            <View style={styles.logo} testID="bushLogo">
              <ImageWithErrorHandler
                source={{uri: listing_image}}
                style={styles.picture}
                hideBackground
                withoutStub
              />
            </View>
          )}
          <View style={styles.texts}>
            <FText style={styles.name} accessibilityRole="header">
              {name}
            </FText>
            {isTablet && text}
          </View>
        </View>
      )}
      {!isTablet && !!text && <View style={!withoutIndent && styles.indent}>{text}</View>}
      <TrademarkBanners trademark={trademark} banners={banners} />
    </View>
  );
};

const useStyles = themed(theme => ({
  header: {paddingVertical: 24, gap: 16},
  indent: {paddingHorizontal: LAYOUT_INDENT},
  row: {flexDirection: 'row', alignItems: 'center', gap: 16},
  logo: {
    width: LOGO,
    height: LOGO,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: theme.isDarkMode ? Colors.white : Colors.grey4,
  },
  picture: {width: LOGO_PICTURE, height: LOGO_PICTURE},
  texts: {flex: 1, gap: 8},
  name: {...(isTablet ? Fonts.type.extraBold24 : Fonts.type.extraBold20), color: theme.text},
  description: {...Fonts.type.base14, color: theme.textMuted},
}));

const fixed = StyleSheet.create({
  banners: {marginTop: 16},
  banner: {borderRadius: 8, overflow: 'hidden'},
});
