/*
 * Shows a bar with three actions for the selected favourites and leaves the work itself to the
 * parent's callbacks. While `isBusy` is set, a loader takes the place of the buttons, so no
 * further action can be pressed until the parent clears it. With `disabled`, the buttons stay
 * visible but greyed.
 */
import {Separator} from 'App/components/ui/layout/Separator';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {useBottomBar} from 'App/helpers/hooks/bottomBar';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

type WishActionBarProps = {
  /** Whether no items are selected. */
  disabled: boolean;
  /** Whether the server is processing the selected items. */
  isBusy: boolean;
  onRemove: () => void;
  onBuy: () => void;
  onAddToCollection: () => void;
};

/**
 * Goes both to `useBottomBar` and to the bar's style, so the reported height and the drawn height
 * stay equal.
 */
const HEIGHT = 64;

export const WishActionBar = (props: WishActionBarProps) => {
  const {disabled, isBusy} = props;
  const styles = useStyles();
  useBottomBar(HEIGHT);
  // Everything except `title` is spread onto the button last, so a field added here becomes a prop
  // and overrides one set before it. Titles must differ, because they are the keys.
  const actions = [
    {title: 'Удалить', onPress: props.onRemove, testID: 'remove'},
    {title: 'В корзину', onPress: props.onBuy, testID: 'addToCart'},
    {title: 'В список', onPress: props.onAddToCollection, testID: 'addToCollection'},
  ];
  return (
    <View style={styles.bar} testID="wishActionTab">
      <Separator />
      {isBusy ? (
        <Loader size={20} style={styles.loader} />
      ) : (
        <View style={styles.row}>
          {actions.map(({title, ...button}) => (
            <TouchableOpacity
              key={title}
              style={styles.button}
              disabled={disabled}
              aria-disabled={disabled}
              accessibilityRole="button"
              accessibilityLabel={title}
              {...button}
            >
              <FText style={[styles.text, disabled && styles.greyed]}>{title}</FText>
            </TouchableOpacity>
          ))}
        </View>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  bar: {height: HEIGHT, backgroundColor: theme.background},
  loader: {flex: 1},
  row: {flex: 1, flexDirection: 'row'},
  button: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  text: {...Fonts.type.bold14, color: theme.text},
  greyed: {color: theme.isDarkMode ? Colors.grey54 : Colors.grey24},
}));
