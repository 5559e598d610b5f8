import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {CartDiscount} from 'App/api/records/cart';
import {InfoCircle} from 'App/components/icons';
import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {described} from 'App/platform/described';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {StyleSheet, TouchableOpacity, View} from 'react-native';

const WHOLESALE = 'Опт';

export const DiscountsBlock = ({discounts}: {discounts: readonly CartDiscount[]}) => {
  const styles = useStyles();
  return (
    <View style={styles.cards} testID="discountBlockScreen">
      {discounts.map((discount, index) => (
        <DiscountBlock key={discount.id ?? index} discountItem={discount} />
      ))}
    </View>
  );
};

/**
 * Background of a discount's card. Fills from the left as the cart gets closer to the discount. A
 * line below the fill shows the progress even if the fill's colour is faint.
 */
const Progress = ({discount}: {discount: CartDiscount}) => {
  const {currentValue = 0, targetValue = 0, progressColor, progressColorDark} = discount;
  const color = useIsDarkMode() ? progressColorDark : progressColor;
  const percentage = targetValue > 0 ? Math.min(100, (100 * currentValue) / targetValue) : 0;
  const styles = useStyles();
  return (
    // On native, a width in percent excludes the card's padding. This wrapper has no padding, so
    // that a width of 100% fills the whole card.
    <View style={StyleSheet.absoluteFill}>
      <View style={[styles.progress, {width: `${percentage}%`}]} testID="progress">
        <View
          style={[
            styles.fill,
            {backgroundColor: color},
            // Hex colours are opaque, so fade them to keep the text on top readable.
            color?.startsWith('#') && styles.sheer,
          ]}
        />
        {percentage > 0 && <View style={styles.line} />}
      </View>
    </View>
  );
};

export const DiscountBlock = ({discountItem}: {discountItem: CartDiscount}) => {
  const {id = 0, title, type, typeId, tooltip, description, hint, thumbnail} = discountItem;
  const dispatch = useAppDispatch();
  const styles = useStyles();
  /** Whether the discount only applies up to a limit. The tooltip explains the limit. */
  const hasLimit = !!tooltip;
  const condition = hasLimit
    ? 'При превышении лимита скидка не\u00A0предоставляется'
    : discountItem.discountConditionText || hint;

  const explain = () =>
    dispatch(
      type === WHOLESALE
        ? stuffActions.showSwipeModal('Wholesale', {})
        : stuffActions.showSwipeModal('HtmlView', {
            titleModal: type,
            text: description || tooltip,
          }),
    );
  const press = () => {
    explain();
    IvuAnalytics.cartProgressBar(typeId ?? '');
  };

  return (
    <TouchableOpacity
      style={styles.card}
      onPress={press}
      accessibilityRole="button"
      accessibilityLabel={title}
      {...described(discountItem.targetConditionText, condition)}
      testID={`discountBlock-${id}`}
    >
      <Progress discount={discountItem} />
      {!!thumbnail?.uri && (
        <View style={styles.thumbnail}>
          {thumbnail.type === 'image' ? (
            <ImageWithErrorHandler source={{uri: thumbnail.uri}} style={styles.picture} />
          ) : (
            <CustomSvgUri uri={thumbnail.uri} width={56} height={56} />
          )}
        </View>
      )}
      <View style={styles.texts}>
        <FText style={styles.title} numberOfLines={2}>
          {title}
        </FText>
        {!!discountItem.targetConditionText && (
          <FText style={styles.target}>{discountItem.targetConditionText}</FText>
        )}
        {hasLimit ? (
          // Not a separate button for screen readers and the keyboard, because the whole card is a
          // button that opens the same explanation.
          <TouchableOpacity style={styles.limit} onPress={explain} focusable={false}>
            <FText style={[styles.condition, styles.limitText]}>{condition}</FText>
            <InfoCircle isSmall color={Colors.grey38} />
          </TouchableOpacity>
        ) : (
          !!condition && <FText style={styles.condition}>{condition}</FText>
        )}
      </View>
      {!!description && <InfoCircle isSmall color={Colors.grey38} />}
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  cards: {rowGap: 8, paddingHorizontal: LAYOUT_INDENT, paddingVertical: 16},
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 12,
    padding: 16,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: theme.isDarkMode ? Colors.grey76 : Colors.grey4,
  },
  progress: {flex: 1},
  fill: {flex: 1},
  sheer: {opacity: 0.2},
  line: {height: 3, backgroundColor: theme.positive},
  limit: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  limitText: {flexShrink: 1},
  thumbnail: {width: 56, height: 56, borderRadius: 28, overflow: 'hidden'},
  picture: {width: 56, height: 56},
  texts: {flex: 1, rowGap: 4},
  title: {...Fonts.type.bold16, color: theme.text},
  target: {...Fonts.type.base14, color: theme.positive},
  condition: {...Fonts.type.base12, color: theme.textSecondary},
}));
