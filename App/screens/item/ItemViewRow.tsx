import {ArrowTickRight} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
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

/** A card of one line on an item's page, which leads on. */
export const ItemViewRow = (props: ItemViewRowProps) => {
  const {title, disabled} = props;
  const styles = getStyles(useIsDarkMode());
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

const getStyles = themed(isDarkMode => ({
  card: {
    ...ApplicationStyles.shadow,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
    marginBottom: 8,
    marginHorizontal: LAYOUT_INDENT,
    padding: 12,
    borderRadius: 8,
    backgroundColor: isDarkMode ? Colors.darkSurface : Colors.white,
  },
  title: {...Fonts.type.base14, flex: 1, color: isDarkMode ? Colors.white : Colors.grey87},
  disabled: {color: isDarkMode ? Colors.darkSecondary : Colors.grey38},
}));
