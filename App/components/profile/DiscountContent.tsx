/*
 * Renders the block of personal discounts, a heading above a set of coloured cards.
 * `DiscountContent` lays the cards out and `Discount` draws each one, with colours that come from
 * the data and depend on the theme. A card with a URL acts as a link; one without is plain,
 * disabled content. Phones stack the cards, while tablets wrap them into rows.
 */
import type {PersonalDiscount} from 'App/api/records/promotion';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {lighten} from 'App/helpers/colors/colors';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {described} from 'App/platform/described';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

/**
 * `index` is used only for the test ID. The accessibility label joins the figure and the title and
 * skips an empty one, so '10%' and 'Обувь' are read as '10% Обувь'.
 */
const Discount = ({discount, index}: {discount: PersonalDiscount; index: number}) => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const {url, color, title, description} = discount;
  // The background has a separate value for dark mode, but the figure has a single colour, which
  // is lightened there instead. A missing colour is passed on as it is, without calling `lighten`.
  const background = isDarkMode ? discount.darkBackgroundColor : discount.backgroundColor;
  return (
    <TouchableOpacity
      style={[styles.card, {backgroundColor: background}]}
      disabled={!url}
      onPress={() => url && dispatch(stuffActions.openUrl(url))}
      accessibilityRole={url ? 'link' : undefined}
      accessibilityLabel={[discount.discount, title].filter(Boolean).join(' ')}
      {...described(description)}
      testID={`discount-${index}`}
    >
      <FText style={[styles.figure, {color: isDarkMode && color ? lighten(color) : color}]}>
        {discount.discount}
      </FText>
      <View style={styles.texts}>
        <FText style={styles.name}>{title}</FText>
        <FText style={styles.description}>{description}</FText>
      </View>
    </TouchableOpacity>
  );
};

export const DiscountContent = ({discounts}: {discounts: readonly PersonalDiscount[]}) => {
  const styles = useStyles();
  return (
    <View style={styles.block}>
      <FText style={styles.heading} accessibilityRole="header">
        Персональные скидки
      </FText>
      <View style={styles.cards} testID="personalDiscount">
        {discounts.map((discount, index) => (
          <Discount key={discount.title} discount={discount} index={index} />
        ))}
      </View>
    </View>
  );
};

/**
 * Read once when the module loads, so the layout doesn't react to later changes of the window.
 */
const {isTablet} = deviceConfig;

/**
 * On tablets two cards take 40% + 40% of the row plus the gap, and a third would need 120%, so it
 * wraps. With three cards, the last one therefore grows to the full width.
 */
const useStyles = themed(theme => ({
  block: {gap: 16, paddingTop: 8, paddingHorizontal: LAYOUT_INDENT, paddingBottom: 24},
  heading: {...Fonts.type.bold20, color: theme.text},
  cards: isTablet ? {flexDirection: 'row', flexWrap: 'wrap', gap: 16} : {gap: 8},
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 64,
    padding: 12,
    borderRadius: 8,
    // On tablets, two cards share a row. A single card fills it.
    ...(isTablet && {flexGrow: 1, flexBasis: '40%'}),
  },
  figure: Fonts.type.extraBold32,
  texts: {flex: 1},
  name: {...Fonts.type.bold16, color: theme.text},
  description: {...Fonts.type.base12, color: theme.textSecondary},
}));
