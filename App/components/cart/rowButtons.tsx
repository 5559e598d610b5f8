/*
 * Small buttons for cart rows: a text link, a trash icon and a wish heart. They hold no cart
 * logic: the parent passes the callbacks, and the heart leaves its state to `WishButton`. Both
 * icons use the secondary text colour, so they match in a row.
 */
import type {CartItem} from 'App/api/records/cart';
import {Trash} from 'App/components/icons/actions';
import {FText} from 'App/components/ui/text/FText';
import {WishButton} from 'App/components/wish/WishButton';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';

type LinkButtonProps = {title: string; onPress: () => void; testID?: string};

export const LinkButton = ({title, onPress, testID}: LinkButtonProps) => {
  const styles = useStyles();
  return (
    <TouchableOpacity
      onPress={onPress}
      // The touch area is smaller at the top, because other text may be right above.
      hitSlop={{...Metrics.hitSlopCloseButton, top: 4}}
      style={styles.link}
      accessibilityRole="button"
      accessibilityLabel={title}
      testID={testID}
    >
      <FText style={styles.linkText}>{title}</FText>
    </TouchableOpacity>
  );
};

/**
 * The test id is the same in every row, so a test that renders several rows finds several matches.
 */
export const RemoveButton = ({onPress}: {onPress: () => void}) => {
  const theme = useTheme();
  return (
    <TouchableOpacity
      onPress={onPress}
      hitSlop={Metrics.hitSlopCloseButton}
      accessibilityRole="button"
      accessibilityLabel="Удалить"
      testID="trash"
    >
      <Trash color={theme.textSecondary} />
    </TouchableOpacity>
  );
};

type RowHeartProps = {item: CartItem; onAction: (isWished: boolean) => void};

/**
 * Only the id goes to `WishButton`. `onAction` receives a boolean, so the parent can tell adding
 * from removing.
 */
export const RowHeart = ({item, onAction}: RowHeartProps) => {
  const theme = useTheme();
  return <WishButton itemID={item.id} onAction={onAction} color={theme.textSecondary} />;
};

/**
 * Without `alignSelf`, a column parent would stretch the link, and presses far to the right of the
 * text would count.
 */
const useStyles = themed(theme => ({
  link: {alignSelf: 'flex-start'},
  linkText: {...Fonts.type.bold14, color: theme.accent},
}));
