import type {Item} from 'App/api/records/item';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {roundToPrecision, setDecimalPoint} from 'App/helpers/text/numbers';
import {replaceInTemplate} from 'App/helpers/text/templates';
import {selectItemStatus} from 'App/store/itemStatus';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {StyleProp, TextStyle} from 'react-native';
import {useCurrencySign} from './CurrencySignProvider';

type MarkupProps = {
  markup?: number | string;
  isNewItemRow?: boolean;
};

/** Surcharge for the delivery of a heavy or bulky item. */
export const Markup = ({markup, isNewItemRow}: MarkupProps) => {
  const sign = useCurrencySign();
  const styles = useStyles();
  const amount = `${setDecimalPoint(roundToPrecision(Number(markup), 2))}${sign}`;
  return (
    !!Number(markup) && (
      <FText style={isNewItemRow ? styles.quiet : styles.text} testID="cost">
        {isNewItemRow ? `+${amount} за вес и объём` : `Доплата за вес и объём - ${amount}`}
      </FText>
    )
  );
};

type RetailFeeProps = {item: Item; style?: StyleProp<TextStyle>};

/** Packing fee. Added if the user buys only a few pieces. */
export const RetailFee = ({item, style}: RetailFeeProps) => {
  const sign = useCurrencySign();
  const fee = useAppSelector(state => selectItemStatus(state, item.id).retail_fee_markup);
  const styles = useStyles();
  if (!fee?.cost) {
    return null;
  }
  const values = {...fee, cost: `${setDecimalPoint(fee.cost)}${sign}`};
  return (
    <FText style={[styles.quiet, style]} testID="markupInfoBlock-list">
      {`+${replaceInTemplate(fee.templates?.price_title, values)}`}
    </FText>
  );
};

const useStyles = themed(theme => ({
  text: {...Fonts.type.base12, color: theme.text},
  quiet: {...Fonts.type.base12, color: theme.textMuted},
}));
