import {Metrics} from 'App/theme/Metrics';
import type {ComponentProps, ReactNode} from 'react';
import {StyleSheet, TouchableOpacity} from 'react-native';

type CameraButtonProps = Pick<ComponentProps<typeof TouchableOpacity>, 'disabled' | 'onPress'> & {
  label: string;
  children: ReactNode;
};

export const CameraButton = ({label, children, disabled, onPress}: CameraButtonProps) => (
  <TouchableOpacity
    hitSlop={Metrics.hitSlopSize}
    style={disabled && styles.disabled}
    disabled={disabled}
    onPress={onPress}
    accessibilityRole="button"
    accessibilityLabel={label}
    aria-disabled={!!disabled}
  >
    {children}
  </TouchableOpacity>
);

const styles = StyleSheet.create({disabled: {opacity: 0.54}});
