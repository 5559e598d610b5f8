import {ArrowLeft} from 'App/components/icons';
import type {IconComponent} from 'App/components/icons/glyph';
import {FText} from 'App/components/ui/text/FText';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {
  type Insets,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  type ViewStyle,
} from 'react-native';

type BarButtonProps = {
  Icon: IconComponent;
  label: string;
  onPress?: () => void;
  size?: number;
  hitSlop?: Insets;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

export const BarButton = (props: BarButtonProps) => {
  const {Icon, label, size, hitSlop = Metrics.hitSlopCloseButton, ...touch} = props;
  const theme = useTheme();
  return (
    <TouchableOpacity
      {...touch}
      hitSlop={hitSlop}
      accessibilityRole="button"
      accessibilityLabel={label}
    >
      <Icon color={theme.textStrong} size={size} />
    </TouchableOpacity>
  );
};

export const BackButton = (props: Omit<BarButtonProps, 'Icon' | 'label'>) => (
  <BarButton {...props} Icon={ArrowLeft} label="Вернуться назад" />
);

/** Button that closes a search. */
export const CancelButton = ({onPress}: {onPress: () => void}) => {
  const theme = useTheme();
  return (
    <TouchableOpacity
      onPress={onPress}
      hitSlop={Metrics.hitSlopCloseButton}
      style={styles.cancel}
      accessibilityRole="button"
      accessibilityLabel="Отмена"
    >
      <FText style={[styles.cancelText, {color: theme.accent}]} testID="cancel">
        Отмена
      </FText>
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  cancel: {marginLeft: 16},
  cancelText: Fonts.type.bold14,
});
