import {ArrowTickRight} from 'App/components/icons';
import {useParentLongPress} from 'App/components/ui/layout/TouchableContainer';
import {FText} from 'App/components/ui/text/FText';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector} from 'App/helpers/hooks/store';
import {type ItemPriceInfo, isWholesaleFirst} from 'App/helpers/item/prices';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {selectIsPrivatePerson} from 'App/store/user';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {PropsWithChildren} from 'react';
import {type StyleProp, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {useCurrencySign} from './CurrencySignProvider';
import {useWholesaleSheet} from './useWholesaleSheet';
import {WholesaleMark} from './WholesaleMark';

type ItemCardPricesProps = {
  itemPrices: Pick<ItemPriceInfo, 'price' | 'wholesale' | 'maxPrice'>;
  sid?: number;
  /**
   * Shown after each amount. Defaults to the currency sign. Pass a value for units, such as "₽/кг".
   */
  currencySign?: string;
  /** Shows the retail or the wholesale price, because the card has no space for both. */
  isRecommendation?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

type WholesaleLineProps = PropsWithChildren<
  Pick<ItemCardPricesProps, 'sid' | 'isRecommendation'> & {style?: StyleProp<ViewStyle>}
>;

const WholesaleLine = ({sid, isRecommendation, style, children}: WholesaleLineProps) => {
  const {route} = usePressOrigin();
  const openWholesale = useWholesaleSheet(sid, () => (isRecommendation ? undefined : route));
  const onLongPress = useParentLongPress();
  return (
    <TouchableOpacity
      style={style}
      activeOpacity={1}
      onPress={openWholesale}
      onLongPress={onLongPress}
      accessibilityRole="button"
    >
      {children}
    </TouchableOpacity>
  );
};

/** Retail and wholesale price on a small card. The price that applies to the user comes first. */
export const ItemCardPrices = (props: ItemCardPricesProps) => {
  const {sid, isRecommendation, style, testID} = props;
  const {price, wholesale} = props.itemPrices;
  // For some items, the server sends the current price as the old one. That isn't a discount.
  const maxPrice = props.itemPrices.maxPrice === price ? undefined : props.itemPrices.maxPrice;
  const defaultSign = useCurrencySign();
  const sign = props.currencySign ?? defaultSign;
  const isPrivatePerson = useAppSelector(selectIsPrivatePerson);
  const styles = useStyles();
  const hasSpaceForBoth = !isRecommendation;

  const formatAmount = (amount?: number) => `${setDecimalPoint(amount)}${sign}`;
  const oldPrice = !!maxPrice && <FText style={styles.oldPrice}>{formatAmount(maxPrice)}</FText>;

  if (isWholesaleFirst(props.itemPrices, isPrivatePerson)) {
    return (
      <View style={style} testID={testID}>
        <WholesaleLine sid={sid} isRecommendation={isRecommendation} style={styles.line}>
          <FText style={styles.main}>{formatAmount(wholesale)}</FText>
          <WholesaleMark isSmall />
        </WholesaleLine>
        {!!price && hasSpaceForBoth && (
          <View style={[styles.line, styles.second]}>
            <FText style={styles.quiet}>{formatAmount(price)}</FText>
            {oldPrice}
            <FText style={styles.quiet}>розница</FText>
          </View>
        )}
      </View>
    );
  }

  const retail = !!price && (
    <>
      <FText style={[styles.main, !!maxPrice && styles.reduced]}>{formatAmount(price)}</FText>
      {oldPrice}
    </>
  );
  // Only private persons see the wholesale price below the retail price. For all others, it comes
  // first, unless it is higher than the retail price. Then it is hidden.
  const hasWholesaleLine = !!wholesale && isPrivatePerson && hasSpaceForBoth;
  if (!hasWholesaleLine) {
    return (
      <View style={[styles.line, style]} testID={testID}>
        {retail}
      </View>
    );
  }
  return (
    <View style={style} testID={testID}>
      <View style={styles.line}>{retail}</View>
      <WholesaleLine sid={sid} style={[styles.line, styles.second]}>
        <FText style={styles.quiet}>{formatAmount(wholesale)} опт</FText>
        <ArrowTickRight width={5} height={9} />
      </WholesaleLine>
    </View>
  );
};

const useStyles = themed(theme => {
  const quiet = {...Fonts.type.base12, color: theme.textMuted};
  return {
    line: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4},
    second: {marginTop: 2},
    main: {...Fonts.type.bold16, color: theme.text},
    reduced: {color: theme.positive},
    quiet,
    oldPrice: {...quiet, textDecorationLine: 'line-through'},
  };
});
