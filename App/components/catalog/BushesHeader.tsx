import type {Trademark} from 'App/api/records/trademark';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {type StyleProp, View, type ViewStyle} from 'react-native';

type BushesHeaderProps = {
  trademark: Pick<Trademark, 'description' | 'listing_image' | 'name'>;
  withoutIndent?: boolean;
  style?: StyleProp<ViewStyle>;
};

const {isTablet} = deviceConfig;
const LOGO = isTablet ? 148 : 80;
const LOGO_PICTURE = isTablet ? 100 : 64;

/** A brand's logo, name and description. */
export const BushesHeader = ({trademark, withoutIndent, style}: BushesHeaderProps) => {
  const {name, listing_image, description} = trademark;
  const styles = getStyles(useIsDarkMode());
  const text = !!description && <FText style={styles.description}>{description}</FText>;
  return (
    <View style={[styles.header, !withoutIndent && styles.indent, style]} testID="bushHeader">
      <View style={styles.row}>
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
      {!isTablet && text}
    </View>
  );
};

const getStyles = themed(isDarkMode => ({
  header: {paddingVertical: 24, gap: 16},
  indent: {paddingHorizontal: LAYOUT_INDENT},
  row: {flexDirection: 'row', alignItems: 'center', gap: 16},
  logo: {
    width: LOGO,
    height: LOGO,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: isDarkMode ? Colors.white : Colors.grey4,
  },
  picture: {width: LOGO_PICTURE, height: LOGO_PICTURE},
  texts: {flex: 1, gap: 8},
  name: {
    ...(isTablet ? Fonts.type.extraBold24 : Fonts.type.extraBold20),
    color: isDarkMode ? Colors.white : Colors.grey87,
  },
  description: {...Fonts.type.base14, color: isDarkMode ? Colors.darkSecondary : Colors.grey38},
}));
