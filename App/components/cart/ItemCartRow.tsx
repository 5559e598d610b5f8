import type {CartItem, Gift} from 'App/api/records/cart';
import type {Item} from 'App/api/records/item';
import {HIDDEN_BADGES} from 'App/components/items/badgeLabels';
import {ItemGallery} from 'App/components/items/card/ItemGallery';
import {useOpenItem} from 'App/components/items/card/useOpenItem';
import {ItemBlur} from 'App/components/items/ItemBlur';
import {ItemPropertyLabels} from 'App/components/items/ItemPropertyLabels';
import {NameLink} from 'App/components/items/row/NameLink';
import {rowStyles} from 'App/components/items/row/rowStyles';
import {ItemCheckBox} from 'App/components/ui/buttons/ItemCheckBox';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {TouchableContainer} from 'App/components/ui/layout/TouchableContainer';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {cartActions} from 'App/store/cart';
import {selectIsRowSelected} from 'App/store/cart/selection';
import type {TemplateGift} from 'App/store/gift';
import {itemInStockSelector, selectItemStatus} from 'App/store/itemStatus';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {ReactNode} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {CartRow, type CartRowType} from './CartRow';
import {GiftRow} from './GiftRow';
import {PyrotechnicsRow} from './PyrotechnicsRow';
import {useIsAgeRestricted} from './useIsAgeRestricted';

type SharedProps = {
  index: number;
  /** Makes the photos higher than wide. */
  isStretched?: boolean;
  /** Disables presses that open the item. */
  disabled?: boolean;
  testID?: string;
};

type ItemCartRowProps = SharedProps &
  (
    | {
        type: 'cart';
        item: CartItem;
        /** Problem that the row shows instead of its controls, such as too little stock. */
        subType?: CartRowType;
        /** Shows a check box that includes the item in the order. */
        isSelectable?: boolean;
      }
    | {type: 'pyrotechnics'; item: CartItem}
    | {type: 'gift'; item: Gift | TemplateGift}
  );

const isTemplate = (item: ItemCartRowProps['item']): item is TemplateGift =>
  'isTemplateGift' in item;

export const ItemCartRow = (props: ItemCartRowProps) => {
  const {type, item} = props;
  if (isTemplate(item)) {
    return <TemplateGiftRow item={item} testID={props.testID} />;
  }
  if (type === 'gift') {
    return (
      <RowFrame {...props} item={item as Item} looksDisabled={props.disabled}>
        <GiftRow item={item} />
      </RowFrame>
    );
  }
  return type === 'cart' ? (
    <RowFrame {...props} item={item as CartItem}>
      <CartRow item={item as CartItem} type={props.subType} />
    </RowFrame>
  ) : (
    <RowFrame {...props} item={item as CartItem} canBeSoldOut>
      <PyrotechnicsRow item={item as CartItem} />
    </RowFrame>
  );
};

type RowFrameProps = SharedProps & {
  item: Item;
  isSelectable?: boolean;
  /** Makes the row look disabled. `disabled` only prevents presses. */
  looksDisabled?: boolean;
  /** Dims the photos and hides the badges while the item is out of stock. */
  canBeSoldOut?: boolean;
  children: ReactNode;
};

/**
 * Row with the photos and badges of an item on the left, and its name and `children` on the right.
 */
const RowFrame = (props: RowFrameProps) => {
  const {item, index, isStretched, isSelectable, disabled} = props;
  const openItem = useOpenItem();
  const isAgeRestricted = useIsAgeRestricted(item);
  const isSoldOut = useAppSelector(
    state => !!props.canBeSoldOut && !itemInStockSelector(selectItemStatus(state, item.id)),
  );
  const styles = useStyles();
  const open = () => openItem(item, index + 1);
  if (isAgeRestricted) {
    return <ItemBlur item={item} restriction="adults" isStretched={isStretched} />;
  }
  return (
    <TouchableOpacity
      style={[rowStyles.row, props.looksDisabled && styles.disabled]}
      activeOpacity={1}
      // If the row has a check box, don't open the item, because the user may have missed the box.
      // Omit `onPress` instead of setting `disabled`, which would also disable the buttons in the
      // row.
      onPress={disabled || isSelectable ? undefined : open}
      accessible={false}
      focusable={false}
      testID={props.testID}
    >
      <View style={rowStyles.photoColumn}>
        <TouchableContainer
          activeOpacity={1}
          onPress={disabled ? undefined : open}
          accessible={false}
          focusable={false}
        >
          <ItemGallery
            item={item}
            listType="row"
            isStretched={isStretched}
            isDimmed={isSoldOut}
            withoutZoom
          />
        </TouchableContainer>
        {isSelectable && <RowTick item={item} />}
        {!isSoldOut && (
          <ItemPropertyLabels item={item} hideTypes={HIDDEN_BADGES} style={styles.badges} />
        )}
      </View>
      <View style={rowStyles.textColumn}>
        <NameLink
          item={item}
          onPress={disabled ? undefined : open}
          numberOfLines={2}
          style={styles.name}
        />
        {props.children}
      </View>
    </TouchableOpacity>
  );
};

const RowTick = ({item}: {item: CartItem}) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const isSelected = useAppSelector(state => selectIsRowSelected(state, item));
  const toggle = () =>
    dispatch(cartActions.changeCalculatedItemRequest({itemId: item.id, isSelected: !isSelected}));
  return (
    <TouchableOpacity
      style={styles.tick}
      onPress={toggle}
      accessibilityRole="checkbox"
      accessibilityLabel={`Заказать ${item.name}`}
      aria-checked={isSelected}
      testID={`cartItemCheckmark-${isSelected}`}
    >
      <ItemCheckBox isSelected={isSelected} />
    </TouchableOpacity>
  );
};

/** Placeholder in the cart until the user chooses a gift. */
const TemplateGiftRow = ({item, testID}: {item: TemplateGift; testID?: string}) => {
  const styles = useStyles();
  return (
    <View style={rowStyles.row} testID={testID}>
      <View style={rowStyles.photoColumn}>
        <ImageWithErrorHandler
          source={item.img}
          resizeMode="contain"
          style={styles.gift}
          testID="itemImage"
        />
      </View>
      <View style={rowStyles.textColumn}>
        <FText style={styles.name} numberOfLines={3} testID="itemName">
          {item.name}
        </FText>
        <GiftRow item={item} />
      </View>
    </View>
  );
};

const useStyles = themed(theme => ({
  disabled: {opacity: 0.56},
  badges: {marginTop: 8},
  name: {...Fonts.type.base14, marginBottom: 8, color: theme.text},
  // Enlarges the touch area of the check box.
  tick: {position: 'absolute', top: -14, left: -14, padding: 14},
  gift: {width: '100%', aspectRatio: 1},
}));
