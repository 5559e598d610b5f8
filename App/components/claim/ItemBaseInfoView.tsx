/*
 * Draws one item of a claim as a row with a photo, name, article, quantity and price. What the
 * caller passes sets the row's mode: `isSelected` makes it a checkbox, `onPress` makes it
 * pressable, and `handlePressDelete` adds a bin. With none of these it is plain information. Links
 * to other claims about the item follow under the row.
 */
import type {ClaimedItem, ClaimOrderItem} from 'App/api/records/claim';
import {Trash} from 'App/components/icons/actions';
import {dimmedPhoto} from 'App/components/items/card/ItemPhoto';
import {rowStyles} from 'App/components/items/row/rowStyles';
import {ItemCheckBox} from 'App/components/ui/buttons/ItemCheckBox';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getItemPhotoUrl} from 'App/helpers/item/photos';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {described} from 'App/platform/described';
import {selectCurrencyGrapheme} from 'App/store/user';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

type ItemBaseInfoViewProps = {
  /**
   * Picking from the intersection allows a field that only one of the two types declares. The view
   * can read no other fields until they are added here.
   */
  item: Pick<
    ClaimedItem & ClaimOrderItem,
    'imageSrc' | 'isDisabled' | 'name' | 'otherClaim' | 'price' | 'qty' | 'sid'
  >;
  /** Whether the item is selected. Undefined if it can't be selected. */
  isSelected?: boolean;
  /**
   * Without it the row can't be pressed, even if it shows a checkbox. A disabled item ignores it
   * too.
   */
  onPress?: () => void;
  /** Shows a delete button. */
  handlePressDelete?: () => void;
  testID?: string;
};

/** Links to the claims that the user has already made about an item. */
const OtherClaims = ({text, claimIds}: NonNullable<ClaimOrderItem['otherClaim']>) => {
  const styles = useStyles();
  // A comma goes before each link except the first, so ids 12 and 15 read as "№12, №15". Without
  // `claimIds` only the text is shown.
  const push = usePushOnce();
  return (
    <FText style={[styles.text, styles.others]}>
      {text}{' '}
      {claimIds?.map((claimId, index) => (
        <FText key={claimId}>
          {index > 0 && ', '}
          <FText
            style={styles.link}
            onPress={() => push('ClaimView', {claimId})}
            accessibilityRole="link"
          >
            {`№${claimId}`}
          </FText>
        </FText>
      ))}
    </FText>
  );
};

/** Item that a claim is about, or could be about. */
export const ItemBaseInfoView = (props: ItemBaseInfoViewProps) => {
  const {item, isSelected, onPress, handlePressDelete, testID} = props;
  const {name, sid, qty, price, isDisabled, otherClaim} = item;
  // False still means selectable, just not selected, so compare with undefined rather than test
  // for truth.
  const isSelectable = isSelected !== undefined;
  const theme = useTheme();
  const styles = useStyles();
  const currencySign = useAppSelector(selectCurrencyGrapheme) || '₽';
  // A zero or absent price gives false, which renders nothing. With a bare `price &&`, a price of
  // 0 would reach the JSX as a number outside a text element, which React Native doesn't allow.
  const sum = !!price && `${setDecimalPoint(price)}${currencySign}`;
  const textStyle = [styles.text, isDisabled && styles.disabled];
  // The bin and the claim links are siblings of the pressable row, not its children. They
  // therefore work when the row is disabled, and pressing them doesn't call `onPress`. The bin
  // comes after the row so that it is drawn over the photo.
  return (
    <View>
      <TouchableOpacity
        activeOpacity={1}
        style={rowStyles.row}
        disabled={!onPress || isDisabled}
        onPress={onPress}
        accessibilityRole={isSelectable ? 'checkbox' : undefined}
        accessibilityLabel={name}
        {...described(qty, sum)}
        aria-checked={isSelected}
        aria-disabled={!!isDisabled}
        testID={testID}
      >
        <View style={rowStyles.photoColumn}>
          <ImageWithErrorHandler
            source={{uri: getItemPhotoUrl(item)}}
            style={[styles.photo, isDisabled && dimmedPhoto]}
            isRounded
          />
          {isSelectable && (
            <ItemCheckBox
              isSelected={isSelected}
              style={[styles.corner, styles.checkBox, isDisabled && styles.disabledBox]}
            />
          )}
        </View>
        <View style={[rowStyles.textColumn, styles.texts]}>
          <FText style={[styles.name, isDisabled && styles.disabled]} numberOfLines={2}>
            {name}
          </FText>
          <FText style={textStyle}>{`Арт.: ${sid ?? ''}`}</FText>
          {!!qty && <FText style={textStyle}>{qty}</FText>}
          {sum && (
            <FText style={[styles.name, isDisabled && styles.disabled]} testID="itemPrice">
              {sum}
            </FText>
          )}
        </View>
      </TouchableOpacity>
      {handlePressDelete && (
        <TouchableOpacity
          style={[styles.corner, styles.bin]}
          hitSlop={Metrics.hitSlopCloseButton}
          onPress={handlePressDelete}
          accessibilityRole="button"
          accessibilityLabel="Удалить товар из претензии"
        >
          <Trash color={theme.text} />
        </TouchableOpacity>
      )}
      {!!otherClaim && <OtherClaims {...otherClaim} />}
      <Separator />
    </View>
  );
};

/**
 * `corner` is positioned against the parent: the photo column for the checkbox, but the whole view
 * for the bin. That is why `bin` replaces both offsets, and it must come after `corner` in the
 * style array to do so. Likewise, `disabled` follows the text styles to override their colour.
 */
const useStyles = themed(theme => ({
  photo: {width: '100%', aspectRatio: 1},
  corner: {position: 'absolute', top: 8, left: 8},
  checkBox: {width: 24, height: 24, borderRadius: 4},
  disabledBox: {backgroundColor: theme.isDarkMode ? Colors.grey66 : Colors.grey8},
  bin: {
    top: 24,
    left: LAYOUT_INDENT + 8,
    padding: 4,
    borderRadius: 4,
    backgroundColor: theme.control,
  },
  texts: {rowGap: 4},
  name: {...Fonts.type.bold14, color: theme.text},
  text: {...Fonts.type.base12, color: theme.text},
  disabled: {color: theme.isDarkMode ? Colors.darkDisabled : Colors.grey38},
  others: {paddingHorizontal: LAYOUT_INDENT, paddingBottom: 16},
  link: {color: theme.accent},
}));
