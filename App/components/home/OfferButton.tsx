import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {
  type ImageStyle,
  type StyleProp,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';

type OfferButtonProps = {
  imageSrc?: string;
  label: string;
  link?: string;
  /** Type of the block that contains the link. */
  type?: string;
  isLast?: boolean;
  style?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  hideBackground?: boolean;
  openUrl: (link: string) => void;
};

export const OfferButton = (props: OfferButtonProps) => {
  const {imageSrc, label, link} = props;
  const {route} = usePressOrigin();
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();

  const press = () => {
    if (!link) {
      return;
    }
    props.openUrl(toAbsoluteLink(link));
    if (props.type === 'SocialMedia') {
      IvuAnalytics.socialClick(label, link);
    } else {
      IvuAnalytics.buttonClick('icon', label, route);
    }
  };

  return (
    <TouchableOpacity
      style={[styles.button, props.isLast && styles.last, props.style]}
      onPress={press}
      accessibilityRole="link"
      accessibilityLabel={label}
      testID={`offerItem-${label || link}`}
    >
      {!!imageSrc && (
        <View testID="offerIcon">
          <ImageWithErrorHandler
            source={{uri: imageSrc}}
            style={[styles.icon, props.imageStyle]}
            containerStyle={styles.iconBox}
            hideBackground={props.hideBackground || isDarkMode}
            withoutStub
          />
        </View>
      )}
      {!!label && (
        <FText style={styles.label} numberOfLines={2}>
          {label}
        </FText>
      )}
    </TouchableOpacity>
  );
};

const useStyles = themed(({isDarkMode}) => ({
  button: {
    width: 60,
    // Lets the links move closer together if they barely fit into the row.
    flexShrink: 1,
    alignItems: 'center',
    marginRight: deviceConfig.isTablet ? 24 : 12,
  },
  last: {marginRight: 0},
  icon: {width: 48, height: 48},
  iconBox: {borderRadius: 20},
  label: {
    ...Fonts.type.bold12,
    marginTop: 8,
    // Let long words use the space between the links.
    alignSelf: 'stretch',
    marginHorizontal: -6,
    maxWidth: '130%',
    textAlign: 'center',
    color: isDarkMode ? Colors.white : Colors.grey54,
  },
}));
