import type {CartItem} from 'App/api/records/cart';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, View} from 'react-native';
import {Calculator} from './Calculator';

/** What stands below the name of fireworks: their weight counts, as an order may hold only so much of them. */
export const PyrotechnicsRow = ({item}: {item: CartItem}) => {
  const textStyle = [styles.text, useIsDarkMode() && styles.darkText];
  return (
    <View style={styles.body}>
      <FText style={textStyle}>{`Арт. ${item.sid}`}</FText>
      {!!item.unitWeight && <FText style={textStyle}>{`Вес товара: ${item.unitWeight}`}</FText>}
      <Calculator key={item.id} item={item} style={styles.calculator} />
    </View>
  );
};

const styles = StyleSheet.create({
  body: {rowGap: 6},
  text: {...Fonts.type.base12, color: Colors.grey54},
  darkText: {color: Colors.darkSecondary},
  calculator: {width: 130, marginTop: 6},
});
