/*
 * Draws one selectable variant as a radio button: a framed colour, picture or name, with marks for
 * its stock, markdown and quantity in the cart. The type of the group decides which content is
 * drawn and whether the strike line lies behind or in front of it. The same marks are also put
 * into words for screen readers. The component doesn't change the selection itself: the parent
 * passes `isSelected` and handles the press.
 */
import type {ItemVariant} from 'App/api/records/item';
import {CloseIcon} from 'App/components/icons';
import {LineSvg, MarkDown} from 'App/components/icons/lists';
import {Badge} from 'App/components/ui/buttons/Badge';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getNameStyle, getVariantId, isSwatch} from 'App/helpers/item/variants';
import {described} from 'App/platform/described';
import {selectCartQty} from 'App/store/itemStatus';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

/**
 * The parent owns the selection and the size, so the same cell serves both compact rows and larger
 * carousels.
 */
type ModifierItemViewProps = {
  variant: ItemVariant;
  index: number;
  /** Type of all variants in the group. Takes precedence over the variant's own type. */
  type?: string;
  /** Height and minimum width. */
  size: number;
  isSelected?: boolean;
  disabled?: boolean;
  onPress: () => void;
};

/**
 * Larger quantities are cut so that the badge stays narrow: 99 is shown as "99", 100 as "99+".
 */
const MAX_COUNT = 99;

type VariantContentProps = Pick<ModifierItemViewProps, 'variant' | 'type' | 'size'>;

/**
 * Draws what is inside the frame. Types other than "color" and "image", including a missing one,
 * fall through to the variant's name.
 */
const VariantContent = ({variant, type, size}: VariantContentProps) => {
  // A variant without `isExist` counts as existing, so only an explicit false fades it. The parent
  // component uses the same default.
  const {name, color, imageUrl, isExist = true} = variant;
  const styles = useStyles();
  // Leaves 3 points on each side: 1 for the frame's border and 2 as a gap. A cell of 48 gets a
  // picture of 42.
  const pictureSize = size - 6;
  const picture = {width: pictureSize, height: pictureSize, borderRadius: 2};
  switch (type) {
    case 'color':
      return (
        <View style={[picture, {backgroundColor: color}, !isExist && styles.faded]}>
          {!isExist && <CloseIcon size={pictureSize} color={Colors.grey24} />}
        </View>
      );
    case 'image':
      return (
        <ImageWithErrorHandler
          source={{uri: imageUrl}}
          style={[picture, !isExist && styles.faded]}
          hideBackground
        />
      );
    default:
      return (
        <FText style={[styles.name, {fontSize: getNameStyle(size).fontSize}]} numberOfLines={1}>
          {name}
        </FText>
      );
  }
};

/** Variant of an item that the user can select: a colour, a size or a print. */
export const ModifierItemView = (props: ModifierItemViewProps) => {
  const {variant, index, size, isSelected, disabled} = props;
  // `isExist` is false if the variant isn't sold at all, and `isInStock` if it is sold out.
  const {name, isExist = true, isInStock = true, isMarkdown} = variant;
  // `||` rather than `??`, so an empty group type also falls back to the variant's own type.
  const type = props.type || variant.type;
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  // The store is asked by variant id, with 0 standing in for a missing id. The variant's own
  // `cartQty` is passed along as well.
  const cartQty = useAppSelector(state =>
    selectCartQty(state, getVariantId(variant) ?? 0, variant.cartQty),
  );
  // Decides two things below: a text gets horizontal padding, and its strike line is rendered
  // before the content instead of after it.
  const hasText = !isSwatch(type);
  const {paddingHorizontal} = getNameStyle(size);

  const count = cartQty > MAX_COUNT ? `${MAX_COUNT}+` : `${cartQty}`;
  // Entries that don't apply are false. A variant that isn't sold and one that is sold out get the
  // same words, although they look different on screen.
  const signs = [
    !(isExist && isInStock) && 'нет в наличии',
    isMarkdown && 'уценка',
    cartQty > 0 && `в корзине ${count}`,
  ];

  // Render the line behind a text, so that the text stays readable, but in front of a colour, which
  // would hide the line.
  const strike = !isInStock && (
    <View style={styles.strike}>
      <LineSvg isSelected={isSelected} isDarkMode={isDarkMode} />
    </View>
  );

  // The badge is a sibling of the button, not a child, because the frame clips its content and the
  // badge sticks out by 4 points. It is hidden from screen readers, as the quantity is already
  // among `signs`. In the list of styles, `selected` comes after `missing`, so a selected variant
  // that isn't sold keeps the dashed border but takes the accent colour.
  return (
    <View style={styles.place}>
      <TouchableOpacity
        style={[
          styles.frame,
          {height: size, minWidth: size},
          hasText && {paddingHorizontal},
          !isExist && styles.missing,
          isSelected && styles.selected,
        ]}
        onPress={props.onPress}
        disabled={disabled}
        accessibilityRole="radio"
        accessibilityLabel={name}
        {...described(...signs)}
        aria-checked={!!isSelected}
        testID={`modifiers-${index}`}
      >
        {hasText && strike}
        <VariantContent variant={variant} type={type} size={size} />
        {!hasText && strike}
        {isMarkdown && (
          <MarkDown
            isSelected={isSelected}
            isDisabled={!isExist}
            isDarkMode={isDarkMode}
            style={styles.markdown}
          />
        )}
      </TouchableOpacity>
      {cartQty > 0 && <Badge text={count} style={styles.inCart} aria-hidden />}
    </View>
  );
};

/**
 * `frame` must keep `overflow: 'hidden'`, which cuts the strike line and the markdown sign at the
 * rounded corners. `inCart` ignores touches, so the badge doesn't block presses on the corner of
 * the button it covers.
 */
const useStyles = themed(theme => ({
  place: {flexShrink: 1},
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 4,
    borderColor: theme.isDarkMode ? Colors.grey54 : Colors.grey12,
    overflow: 'hidden',
  },
  selected: {borderColor: theme.accent},
  missing: {borderStyle: 'dashed', borderColor: theme.isDarkMode ? Colors.grey76 : Colors.grey24},
  faded: {opacity: 0.24},
  name: {...Fonts.type.base14, color: theme.text},
  strike: {position: 'absolute', top: 0, right: 0, bottom: 0, left: 0},
  markdown: {position: 'absolute', right: 0, bottom: 0},
  inCart: {
    position: 'absolute',
    top: -4,
    right: -4,
    backgroundColor: Colors.teal,
    pointerEvents: 'none',
  },
}));
