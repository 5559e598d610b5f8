import type {Item} from 'App/api/records/item';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {formatQty} from 'App/helpers/item/quantities';
import {getStockBarFill} from 'App/helpers/item/stockBar';
import {pluralize} from 'App/helpers/text/plurals';
import {selectItemStatus} from 'App/store/itemStatus';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

/** Remaining stock, with a bar if the item is nearly sold out. */
export const StockBar = ({item}: {item: Item}) => {
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const styles = useStyles();
  const share = getStockBarFill(status);
  const count = Number(status.balance);
  if (share === undefined) {
    // The item isn't nearly sold out. Show its stock only if the server has sent a text about it.
    const isCountShown = !!count && !status.is_enough && !!item.balanceInfo;
    return (
      isCountShown && <FText style={styles.text}>{`В наличии ${formatQty(count, status)}`}</FText>
    );
  }
  // "Осталась 21 штука", but "Осталось 5 штук" and "Осталось 1 кг".
  const verb = status.is_weighted_goods
    ? 'Осталось'
    : pluralize(count, 'Осталась', 'Осталось', 'Осталось');
  return (
    <View style={styles.place}>
      <FText style={styles.text}>
        {`${verb} `}
        <FText style={styles.count}>{formatQty(count, status)}</FText>
        {` ${status.plural_name_format ?? ''}`}
      </FText>
      <View style={styles.track}>
        <View style={[styles.fill, {width: `${share}%`}]} />
      </View>
    </View>
  );
};

const useStyles = themed(theme => ({
  place: {width: 161, rowGap: 4},
  text: {...Fonts.type.base12, color: theme.text},
  count: {color: theme.warning},
  track: {
    height: 4,
    borderRadius: 2,
    overflow: 'hidden',
    backgroundColor: theme.isDarkMode ? Colors.grey54 : Colors.grey12,
  },
  fill: {height: 4, borderRadius: 2, backgroundColor: Colors.progressBarOrange},
}));
