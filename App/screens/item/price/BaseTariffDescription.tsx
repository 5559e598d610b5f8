import type {DeliveryTerm} from 'App/api/records/item';
import {FText} from 'App/components/ui/text/FText';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

type BaseTariffDescriptionProps = {
  deliveryConditions: NonNullable<DeliveryTerm['deliveryConditions']>;
  currencySign: string;
  jpDeliveryMarkup?: number;
};

/** Explains the delivery fee that is charged once per order. It depends on the order's sum. */
export const BaseTariffDescription = (props: BaseTariffDescriptionProps) => {
  const styles = useStyles();
  const toPrice = (amount?: number) => `${setDecimalPoint(amount)}${props.currencySign}`;
  const renderStep = (key: number | string, markup: string, text: string) => (
    <FText key={key} style={styles.text}>
      {'•  '}
      <FText style={[styles.text, Fonts.type.bold16]}>{markup}</FText>
      {text}
    </FText>
  );
  return (
    <View style={styles.column}>
      <FText style={[styles.text, styles.first]}>
        Сумма, которая единоразово начисляется на весь заказ.
      </FText>
      {props.deliveryConditions.map(({sum = 0, markup}) =>
        renderStep(sum, toPrice(markup), ` при заказе от ${toPrice(sum)}`),
      )}
      {!!Number(props.jpDeliveryMarkup) &&
        renderStep('jp', `от ${toPrice(props.jpDeliveryMarkup)}`, ' через Гурбор')}
      <FText style={[styles.text, styles.last]}>
        Итоговый расчёт с учетом базового тарифа вы увидите при оформлении заказа.
      </FText>
    </View>
  );
};

const useStyles = themed(theme => ({
  column: {rowGap: 8, paddingHorizontal: LAYOUT_INDENT, paddingBottom: 40},
  text: {...Fonts.type.base16, color: theme.textStrong},
  first: {marginBottom: 16},
  last: {marginTop: 16, color: theme.isDarkMode ? Colors.darkSecondary : Colors.black38},
}));
