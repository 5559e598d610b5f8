import {ArrowTickRight} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {ReactNode} from 'react';
import {TouchableOpacity} from 'react-native';

type ItemViewRowProps = {
  title: string;
  onPress?: () => void;
  icon?: ReactNode;
  useArrow?: boolean;
  isBold?: boolean;
  disabled?: boolean;
  testID?: string;
};

export const ItemViewRow = (props: ItemViewRowProps) => {
  const {title, disabled} = props;
  const styles = useStyles();
  return (
    <TouchableOpacity
      style={styles.card}
      onPress={props.onPress}
      disabled={disabled}
      accessibilityRole="button"
      accessibilityLabel={title}
      aria-disabled={!!disabled}
      testID={props.testID}
    >
      {props.icon}
      <FText style={[styles.title, props.isBold && Fonts.type.bold14, disabled && styles.disabled]}>
        {title}
      </FText>
      {props.useArrow && <ArrowTickRight />}
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  card: {
    ...ApplicationStyles.shadow,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
    marginBottom: 8,
    marginHorizontal: LAYOUT_INDENT,
    padding: 12,
    borderRadius: 8,
    backgroundColor: theme.card,
  },
  title: {...Fonts.type.base14, flex: 1, color: theme.text},
  disabled: {color: theme.textMuted},
}));
