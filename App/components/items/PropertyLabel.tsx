import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {Tavi} from 'App/components/icons';
import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {Gradient} from 'App/components/ui/images/Gradient';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {useParentLongPress} from 'App/components/ui/layout/TouchableContainer';
import {FText} from 'App/components/ui/text/FText';
import {TimeDelay} from 'App/config/TimeDelay';
import {lighten} from 'App/helpers/colors/colors';
import {getDateDiff} from 'App/helpers/dates/timestamps';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getInstance} from 'App/navigation/navigationHandle';
import type {PictureSource} from 'App/platform/pictures/Picture';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {type ReactNode, useEffect, useState} from 'react';
import {type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {GOLD, ON_GOLD} from './BonusBadge';
import {TIMER_PLACEHOLDER} from './badgeLabels';

type PropertyLabelProps = {
  title?: string;
  /** Colour of the border and the text. */
  color?: string;
  /** Type of the badge. "b-exclusive" has its own design. */
  type?: string;
  /** Shown before the text. */
  icon?: ReactNode;
  /** Full URL, or a path on the server. */
  iconUrl?: string;
  serverUrl?: string;
  /** Shown after the text. */
  image?: PictureSource;
  /** Time when the countdown in the title ends. */
  timer?: string;
  onPress?: () => void;
  /** Link that a press opens, for analytics. */
  navLink?: string;
  style?: StyleProp<ViewStyle>;
};

/** Returns the title with the remaining time in it. Updates once a minute. */
const useTitle = (title: string, timer?: string) => {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (timer) {
      const watch = setInterval(() => setNow(Date.now()), TimeDelay.delay60000);
      return () => clearInterval(watch);
    }
  }, [timer]);
  if (!timer) {
    return title;
  }
  // Without a valid end date, `days` is undefined. Then remove the placeholder.
  const {days, hours, minutes} = getDateDiff(new Date(now), timer);
  return title.replace(TIMER_PLACEHOLDER, days ? ` ${days}:${hours}:${minutes}` : '').trimEnd();
};

const ExclusiveContent = ({text}: {text: string}) => (
  <Gradient {...GOLD} style={styles.exclusive}>
    <Tavi color={Colors.white} size={16} />
    <FText style={styles.exclusiveText} numberOfLines={1}>
      {text}
    </FText>
  </Gradient>
);

/** Badge of an item, such as "Хит" or "-15%". */
export const PropertyLabel = (props: PropertyLabelProps) => {
  const {title = '', type, icon, iconUrl, image, onPress, navLink = ''} = props;
  const text = useTitle(title, props.timer);
  const isDarkMode = useIsDarkMode();
  const onLongPress = useParentLongPress();
  const color = props.color && isDarkMode ? lighten(props.color) : props.color;

  const press = () => {
    onPress?.();
    if (title) {
      IvuAnalytics.badgeClick(title, getInstance()?.getCurrentRoute(), navLink);
    }
  };

  const isExclusive = type?.includes('exclusive');
  const content = isExclusive ? (
    <ExclusiveContent text={text} />
  ) : (
    <>
      {icon}
      {!!iconUrl && (
        <CustomSvgUri
          uri={iconUrl.startsWith('/') ? `${props.serverUrl ?? ''}${iconUrl}` : iconUrl}
          width={text ? 14 : 18}
          height={14}
        />
      )}
      {!!text && (
        <FText style={[styles.text, {color}]} numberOfLines={1}>
          {text}
        </FText>
      )}
      {!!image && <ImageWithErrorHandler source={image} style={styles.image} withoutStub />}
    </>
  );
  const hasFrame = !isExclusive && !!(text || iconUrl || icon);
  const style = [
    styles.place,
    !isExclusive && styles.label,
    hasFrame && [styles.frame, {borderColor: color}],
    props.style,
  ];

  return onPress ? (
    <TouchableOpacity
      style={style}
      activeOpacity={1}
      onPress={press}
      onLongPress={onLongPress}
      accessibilityRole="button"
      accessibilityLabel={text || undefined}
      testID="propertyLabel"
    >
      {content}
    </TouchableOpacity>
  ) : (
    <View style={style} testID="propertyLabel">
      {content}
    </View>
  );
};

const row = {flexDirection: 'row', alignItems: 'center', height: 20} as const;

const styles = StyleSheet.create({
  place: {alignSelf: 'flex-start', maxWidth: '100%'},
  label: {...row, columnGap: 3},
  frame: {borderWidth: 1, borderRadius: 4, paddingHorizontal: 4},
  text: {...Fonts.type.extraBold12, flexShrink: 1},
  image: {width: 14, height: 14},
  exclusive: {
    ...row,
    columnGap: 2,
    borderRadius: 4,
    paddingLeft: 2,
    paddingRight: 5,
  },
  exclusiveText: {...Fonts.type.extraBold12, ...ON_GOLD, flexShrink: 1},
});
