import {ArrowLeft} from 'App/components/icons';
import type {IconComponent} from 'App/components/icons/glyph';
import {ItemCheckBox} from 'App/components/ui/buttons/ItemCheckBox';
import {FText} from 'App/components/ui/text/FText';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {type StyleProp, TouchableOpacity, View, type ViewStyle} from 'react-native';
import type {HeaderParams} from './NavBar';

export type HeaderButtonProps = {
  route: {name: string; params?: object};
  onPress?: () => void;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  Icon?: IconComponent;
  iconColor?: string;
  iconSize?: number;
};

/** Left button of a header. Shows a back arrow unless `Icon` or the route params replace it. */
export const HeaderButton = (props: HeaderButtonProps) => {
  const {route, iconSize, accessibilityLabel = 'Вернуться назад'} = props;
  const params = (route.params ?? {}) as HeaderParams;
  const theme = useTheme();
  const styles = useStyles();

  const renderContent = () => {
    if (params.headerLeftCheckbox) {
      const {isChecked, title} = params.checkboxParams ?? {};
      return (
        <View style={styles.row} testID={`checkmark-${isChecked}`}>
          <ItemCheckBox isSelected={isChecked} />
          <FText style={styles.checkboxTitle}>{title}</FText>
        </View>
      );
    }
    if (params.headerLeftText) {
      return <FText style={styles.text}>{params.headerLeftText}</FText>;
    }
    const Icon = params.headerLeftIcon ?? props.Icon ?? ArrowLeft;
    return <Icon color={props.iconColor ?? theme.textStrong} size={iconSize} />;
  };

  return (
    <TouchableOpacity
      style={[styles.row, props.style]}
      hitSlop={Metrics.hitSlopCloseButton}
      onPress={params.onPressLeftButton ?? props.onPress ?? params.onBack}
      disabled={params.disabled}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      testID={`headerButton-${params.title ?? ''}`}
    >
      <View testID={route.name}>{renderContent()}</View>
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', alignItems: 'center'},
  text: {...Fonts.type.bold14, color: theme.accent},
  checkboxTitle: {...Fonts.type.base16, marginLeft: 8, color: theme.text},
}));
