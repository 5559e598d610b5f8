/*
 * Makes a small icon pressable within 14 extra points around it and gives screen readers a label
 * to speak.
 */
import {InfoCircle} from 'App/components/icons';
import {TouchableOpacity} from 'react-native';

type InfoButtonProps = {onPress: () => void; color: string; label?: string};

export const InfoButton = ({onPress, color, label = 'Подробнее'}: InfoButtonProps) => (
  <TouchableOpacity
    onPress={onPress}
    hitSlop={14}
    accessibilityRole="button"
    accessibilityLabel={label}
  >
    <InfoCircle isSmall color={color} />
  </TouchableOpacity>
);
