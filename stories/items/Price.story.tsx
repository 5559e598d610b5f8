/*
 * Shows Price with plain, sale and bonus figures in light and dark. Dark mode is a prop here, so
 * each dark story is its own call with true instead of an alias of the light one. The sample props
 * build on one another by spreading, so a change to regular or onSale reaches the samples derived
 * from it.
 */
import {Price} from 'App/components/items/Price';
import type {ComponentProps} from 'react';
import {View} from 'react-native';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Price', args: storyStyles.alignItemsCenter} satisfies StoryFile;

const show = (props: ComponentProps<typeof Price>, isDarkMode: boolean) => () => (
  <Price currencySign="₽" isDarkMode={isDarkMode} {...props} />
);
/**
 * Calls the story made by show at once to place its element inside the frame. SALE is declared
 * further down, which works because it is read only when the returned function runs, after the
 * module has loaded.
 */
const showInFrame = (discount: number, isDarkMode: boolean) => () => (
  <View style={[storyStyles.cartButtonDecoration, isDarkMode && storyStyles.backgroundBlack]}>
    {show(
      {maxSize: 100, discount, isHorizontal: true, price: SALE, oldPrice: 898198237},
      isDarkMode,
    )()}
  </View>
);

const SALE = 356.8;
const regular = {price: 18320};
const onSale = {price: SALE, oldPrice: 400};
const onSaleHorizontal = {...onSale, isHorizontal: true};
const withBonus = {...regular, bonus: 99};
const withBonusHorizontal = {...withBonus, isHorizontal: true};
const onSaleWithBonus = {...onSale, bonus: 99};
/**
 * Resolves to price 356.8, oldPrice 400 and bonus 99 from the chain above; discount is passed as
 * given, not worked out from the prices.
 */
const onSaleWithBonusHorizontal = {
  ...onSaleWithBonus,
  discount: 12,
  isHorizontal: true,
  withoutSpace: true,
  style: storyStyles.priceWithBonus,
};

export const Regular = show(regular, false);
export const RegularDark = show(regular, true);
export const OnSale = show(onSale, false);
export const OnSaleDark = show(onSale, true);
export const OnSaleHorizontal = show(onSaleHorizontal, false);
export const OnSaleHorizontalDark = show(onSaleHorizontal, true);
export const OnSaleHorizontalMaxWidth = showInFrame(10, false);
export const OnSaleHorizontalMaxWidthDark = showInFrame(90, true);
export const WithBonus = show(withBonus, false);
export const WithBonusDark = show(withBonus, true);
export const WithBonusHorizontal = show(withBonusHorizontal, false);
export const WithBonusDarkHorizontal = show(withBonusHorizontal, true);
export const OnSaleWithBonus = show(onSaleWithBonus, false);
export const OnSaleWithBonusDark = show(onSaleWithBonus, true);
export const OnSaleWithBonusHorizontal = show(onSaleWithBonusHorizontal, false);
export const OnSaleWithBonusHorizontalDark = show(onSaleWithBonusHorizontal, true);
