/*
 * Shows the article number, the weight and the quantity control of one cart item in a column. The
 * weight line is left out if `unitWeight` is missing, empty or zero. The control is keyed by item
 * id, so a different item starts with fresh state.
 */
import type {CartItem} from 'App/api/records/cart';
import {FText} from 'App/components/ui/text/FText';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {Calculator} from './Calculator';

/**
 * Details of fireworks, including their weight, because an order may only contain a limited weight.
 */
export const PyrotechnicsRow = ({item}: {item: CartItem}) => {
  const styles = useStyles();
  return (
    <View style={styles.body}>
      <FText style={styles.text}>{`Арт. ${item.sid}`}</FText>
      {!!item.unitWeight && <FText style={styles.text}>{`Вес товара: ${item.unitWeight}`}</FText>}
      <Calculator key={item.id} item={item} style={styles.calculator} />
    </View>
  );
};

const useStyles = themed(theme => ({
  body: {rowGap: 6},
  text: {...Fonts.type.base12, color: theme.textSecondary},
  calculator: {width: 130, marginTop: 6},
}));
