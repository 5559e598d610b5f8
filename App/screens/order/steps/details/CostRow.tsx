import {Tavi} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {lighten} from 'App/helpers/colors/colors';
import {formatRoubles, roundToPrecision} from 'App/helpers/text/numbers';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {ReactNode} from 'react';
import {View} from 'react-native';

type CostRowProps = {
  title: string;
  /** Sum in roubles, or a text to show instead. Undefined until the sum has loaded. */
  cost?: number | string;
  kind?: 'total' | 'discount' | 'bonus';
  /** Shown beside the title. */
  children?: ReactNode;
};

export const CostRow = ({title, cost, kind, children}: CostRowProps) => {
  const styles = useStyles();
  const isTotal = kind === 'total';
  const placeholder = isTotal ? 'Считаем…' : '…';
  const text =
    typeof cost === 'number'
      ? `${kind === 'discount' ? '-' : ''}${formatRoubles(roundToPrecision(cost, 2))}`
      : (cost ?? placeholder);
  return (
    <View style={styles.row} testID={`cost-${title}`}>
      <View style={[styles.side, styles.name]}>
        <FText style={[styles.title, isTotal && styles.total]}>{title}</FText>
        {children}
      </View>
      <View style={styles.side}>
        <FText
          style={[
            styles.cost,
            isTotal && styles.total,
            kind === 'discount' && styles.discount,
            kind === 'bonus' && styles.bonus,
          ]}
        >
          {text}
        </FText>
        {kind === 'bonus' && <Tavi color={styles.bonus.color} size={14} />}
      </View>
    </View>
  );
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', justifyContent: 'space-between', gap: 16},
  side: {flexDirection: 'row', alignItems: 'center', gap: 4},
  name: {flexShrink: 1},
  title: {...Fonts.type.base16, flexShrink: 1, color: theme.text},
  cost: {...Fonts.type.bold16, textAlign: 'right', color: theme.text},
  total: {...Fonts.type.extraBold20, color: theme.text},
  discount: {color: theme.positive},
  bonus: {color: theme.isDarkMode ? lighten(Colors.gold) : Colors.gold},
}));
