import {More} from 'App/components/icons/actions';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {type StyleProp, TouchableOpacity, type ViewStyle} from 'react-native';

type MoreButtonProps = {
  onPress: () => void;
  /** The button is on the photo, which is light even in dark mode. */
  isOnPhoto?: boolean;
  style?: StyleProp<ViewStyle>;
};

export const MoreButton = ({onPress, isOnPhoto, style}: MoreButtonProps) => {
  const theme = useTheme(isOnPhoto ? false : undefined);
  return (
    <TouchableOpacity
      style={style}
      hitSlop={Metrics.hitSlopMoreButton}
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel="Подробнее"
    >
      <More isStroked color={theme.textStrong} />
    </TouchableOpacity>
  );
};
