import {Price} from 'App/components/items/Price';
import {FText} from 'App/components/ui/text/FText';
import {PressableText} from 'App/components/ui/text/PressableText';
import type {Amount} from 'App/helpers/text/numbers';
import {Fonts} from 'App/theme/Fonts';
import {getCardStyle} from 'App/theme/getCardStyle';
import {themed} from 'App/theme/themed';
import type {ReactNode} from 'react';
import {TouchableOpacity, View} from 'react-native';

type BalanceItemProps = {
  renderImage: () => ReactNode;
  text: string;
  /** Makes the text a link. */
  onPressInfo?: () => void;
  balance?: Amount | null;
  /** Shows the balance as a price. */
  currencySign?: string;
  withLoader?: boolean;
  /** The card is in a row, not in a column. */
  isRow?: boolean;
  onPress?: () => void;
  testID?: string;
};

export const BalanceItem = ({text, balance, currencySign, ...props}: BalanceItemProps) => {
  const styles = useStyles();
  const hasBalance = balance !== undefined && balance !== null;
  // Without `onPress`, don't render a disabled button, because the link inside would count as
  // disabled, too.
  const Card = props.onPress ? TouchableOpacity : View;
  return (
    <Card
      style={[styles.card, props.isRow && styles.inRow]}
      onPress={props.onPress}
      accessibilityRole={props.onPress && 'button'}
      testID={props.testID}
    >
      {props.renderImage()}
      {props.withLoader && (
        <View style={styles.stub} accessibilityRole="progressbar" accessibilityLabel="Загрузка">
          <View style={styles.stubLine} />
          <View style={styles.stubLine} />
        </View>
      )}
      <View style={styles.texts}>
        <PressableText
          style={[styles.text, props.onPressInfo && styles.link]}
          numberOfLines={2}
          onPress={props.onPressInfo}
          accessibilityRole={props.onPressInfo && 'link'}
        >
          {text}
        </PressableText>
        {hasBalance &&
          (currencySign ? (
            <Price price={balance} currencySign={currencySign} />
          ) : (
            <FText style={styles.balance} numberOfLines={1} testID="bonusQty">
              {balance}
            </FText>
          ))}
      </View>
    </Card>
  );
};

const useStyles = themed(theme => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: 16,
    padding: 12,
    ...getCardStyle(theme),
  },
  inRow: {flex: 1, marginLeft: 16, marginRight: 4},
  stub: {flex: 1, gap: 8, marginLeft: 10},
  stubLine: {
    width: '100%',
    maxWidth: 158,
    height: 16,
    borderRadius: 4,
    backgroundColor: theme.cardSecondary,
  },
  texts: {flex: 1, justifyContent: 'center', marginLeft: 10},
  text: {...Fonts.type.base14, color: theme.text},
  link: {color: theme.accent},
  balance: {...Fonts.type.bold16, color: theme.text},
}));
