import type {Item} from 'App/api/records/item';
import {Checkmark} from 'App/components/icons/signs';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getBalanceText} from 'App/helpers/item/calculator';
import {toggled} from 'App/platform/toggled';
import {selectItemStatus, type selectStock} from 'App/store/itemStatus';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';
import {STOCK_TEXTS} from './card/useCardSummary';
import {useWaitingList} from './useWaitingList';

/** Replaces the price or the cart button of an item that can't be bought. */
export const StockLine = ({stock}: {stock: ReturnType<typeof selectStock>}) => {
  const styles = useStyles();
  return (
    <FText style={styles.stock}>{STOCK_TEXTS[stock === 'soldOut' ? stock : 'notSoldHere']}</FText>
  );
};

/** Remaining quantity, if it is low. */
export const RemainingStock = ({item}: {item: Item}) => {
  const styles = useStyles();
  const text = useAppSelector(state => getBalanceText(selectItemStatus(state, item.id), true));
  return !!text && <FText style={styles.remainder}>{text}</FText>;
};

export const WaitingListLink = ({item, disabled}: {item: Item; disabled?: boolean}) => {
  const {isWaiting, toggle} = useWaitingList(item);
  const styles = useStyles();
  return (
    <TouchableOpacity
      style={[styles.link, disabled && styles.disabled]}
      onPress={toggle}
      disabled={disabled}
      accessibilityRole="button"
      {...toggled(isWaiting)}
    >
      {isWaiting && <Checkmark color={styles.waiting.color} width={16} height={16} />}
      <FText style={[styles.linkText, isWaiting && styles.waiting]}>
        {isWaiting ? 'В листе ожидания' : 'В лист ожидания'}
      </FText>
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  stock: {...Fonts.type.bold16, marginTop: 8, color: theme.text},
  remainder: {
    ...Fonts.type.base12,
    // Move the text into existing space, so that the card doesn't grow when the text loads.
    marginTop: -8,
    marginBottom: 4,
    color: theme.warning,
  },
  link: {flexDirection: 'row', alignItems: 'center', columnGap: 4, height: 40},
  disabled: {opacity: 0.4},
  linkText: {...Fonts.type.bold14, color: theme.accent},
  waiting: {color: theme.positive},
}));
