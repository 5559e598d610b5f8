import {More} from 'App/components/icons/actions';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Metrics} from 'App/theme/Metrics';
import {type StyleProp, TouchableOpacity, type ViewStyle} from 'react-native';

type MoreButtonProps = {
  onPress: () => void;
  /** Lies over the photo, which is light in both schemes. */
  isOnPhoto?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Opens what else can be done with an item. */
export const MoreButton = ({onPress, isOnPhoto, style}: MoreButtonProps) => (
  <TouchableOpacity
    style={style}
    hitSlop={Metrics.hitSlopMoreButton}
    onPress={onPress}
    accessibilityRole="button"
    accessibilityLabel="Подробнее"
  >
    <More isStroked color={useIsDarkMode() && !isOnPhoto ? Colors.white : Colors.grey100} />
  </TouchableOpacity>
);
