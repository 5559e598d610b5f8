import type {IconComponent} from 'App/components/icons/glyph';
import {FText} from 'App/components/ui/text/FText';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {type StyleProp, type TextStyle, TouchableOpacity, View} from 'react-native';

type RowProps = {
  type?: 'row' | 'header' | 'subtitle' | 'withLabel';
  title?: string;
  /** For the type `row`: text at the end of the line. */
  value?: string;
  /** For the type `withLabel`: text above the title. */
  label?: string;
  Icon?: IconComponent;
  onPress?: () => void;
  style?: StyleProp<TextStyle>;
};

/** Line with information about a joint purchase. */
export const Row = ({type = 'row', title = '', value, label, Icon, onPress, style}: RowProps) => {
  const theme = useTheme();
  const styles = useStyles();
  if (type === 'header') {
    return (
      <FText style={[styles.header, style]} accessibilityRole="header">
        {title}
      </FText>
    );
  }
  if (type === 'subtitle') {
    return <FText style={[styles.subtitle, style]}>{title}</FText>;
  }
  if (type === 'withLabel') {
    return (
      <View>
        {!!label && <FText style={styles.label}>{label}</FText>}
        <TouchableOpacity
          style={styles.line}
          disabled={!onPress}
          onPress={onPress}
          accessibilityRole={onPress && 'button'}
          accessibilityLabel={title}
        >
          <FText style={[styles.text, style]}>{title}</FText>
          {!!Icon && <Icon color={theme.accent} />}
        </TouchableOpacity>
      </View>
    );
  }
  return (
    <View style={styles.line} testID={`row-${title}`}>
      <FText style={[styles.text, style]}>{title}</FText>
      <FText style={styles.value}>{value}</FText>
    </View>
  );
};

const useStyles = themed(theme => ({
  header: {...Fonts.type.bold20, color: theme.text},
  subtitle: {...Fonts.type.base14, color: theme.textMuted},
  label: {...Fonts.type.base12, color: theme.textMuted},
  line: {flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', gap: 16},
  text: {...Fonts.type.base16, flexShrink: 1, color: theme.text},
  value: {
    ...Fonts.type.bold16,
    flexShrink: 0,
    maxWidth: '35%',
    textAlign: 'right',
    color: theme.text,
  },
}));
