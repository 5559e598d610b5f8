/*
 * Renders a cart item that can't be ordered now, with the reason and the actions that are still
 * possible. The age check comes first: a restricted item is replaced by a blurred version without
 * any of these actions. Otherwise the item's status and `is_balanced` choose the reason, and the
 * status also decides whether the waiting list is offered. Analogues, wish and removal all come
 * from `useCartItemActions`, while a press on the row or the name opens the item.
 */
import type {CartItem} from 'App/api/records/cart';
import {Checkmark} from 'App/components/icons/signs';
import {ItemPhoto} from 'App/components/items/card/ItemPhoto';
import {useOpenItem} from 'App/components/items/card/useOpenItem';
import {ItemBlur} from 'App/components/items/ItemBlur';
import {NameLink} from 'App/components/items/row/NameLink';
import {rowStyles} from 'App/components/items/row/rowStyles';
import {useWaitingList} from 'App/components/items/useWaitingList';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppSelector} from 'App/helpers/hooks/store';
import {selectItemStatus} from 'App/store/itemStatus';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {LinkButton, RemoveButton, RowHeart} from './rowButtons';
import {useCartItemActions} from './useCartItemActions';
import {useIsAgeRestricted} from './useIsAgeRestricted';

type UnavailableItemCartRowProps = {
  /** `is_balanced`: only companies can buy the item. */
  item: CartItem & {is_balanced?: boolean};
  /** Index in the list of unavailable items. */
  index: number;
  /**
   * Passed to the photo, or to the blurred version if the item is age-restricted.
   */
  isStretched?: boolean;
  /**
   * Only stops the row and the name from opening the item. Analogues, the waiting list, the heart
   * and removal keep working.
   */
  disabled?: boolean;
  /**
   * Set on the full row only. The blurred version doesn't receive it.
   */
  testID?: string;
};

export const UnavailableItemCartRow = (props: UnavailableItemCartRowProps) => {
  const {item, index, isStretched, disabled} = props;
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  // A missing flag counts as false, so the waiting list link stays hidden until the status says
  // that the item is sold here.
  const isSoldHere = !!status.is_available_in_settlement;
  const openItem = useOpenItem();
  const isAgeRestricted = useIsAgeRestricted(item);
  const {showAnalogues, toggleWish, remove} = useCartItemActions(item);
  const styles = useStyles();
  // Keep this return below all the hooks. The restriction can change between renders, and a hook
  // placed after it would then break the order of hook calls.
  if (isAgeRestricted) {
    return <ItemBlur item={item} restriction="adults" isStretched={isStretched} />;
  }
  // The index is zero-based, but `openItem` gets a position that starts at 1: index 0 is passed as
  // 1.
  const open = disabled ? undefined : () => openItem(item, index + 1);
  const getReason = () => {
    // Until the item's status is loaded, the reason is unknown, so show the most general one.
    if (isSoldHere || !status.id) {
      return 'Нет в наличии';
    }
    // Reached only if the status is loaded and the item isn't sold here. For example, a status
    // with an `id` and a false settlement flag gives the text about individuals if `is_balanced`
    // is true, and the text about the region otherwise.
    const isOnlyForCompanies = item.is_balanced;
    return isOnlyForCompanies
      ? 'Товар не доступен для физ. лиц'
      : 'Товар не доставляется в выбранный регион';
  };
  // The row isn't accessible or focusable as a whole, because it would otherwise hide the name
  // link and the buttons inside it from screen readers.
  return (
    <TouchableOpacity
      style={rowStyles.row}
      activeOpacity={1}
      onPress={open}
      accessible={false}
      focusable={false}
      testID={props.testID}
    >
      <View style={[rowStyles.photoColumn, styles.photo]}>
        <ItemPhoto item={item} isStretched={isStretched} />
      </View>
      <View style={[rowStyles.textColumn, styles.texts]}>
        <FText style={styles.reason}>{getReason()}</FText>
        <NameLink item={item} onPress={open} numberOfLines={2} style={styles.name} />
        <FText style={styles.text}>{`Арт. ${item.sid}`}</FText>
        <View style={styles.actions}>
          {isSoldHere && <WaitingListLink item={item} index={index} />}
          <View style={styles.buttons}>
            <LinkButton title="Аналоги" onPress={showAnalogues} />
            <View style={styles.icons}>
              <RowHeart item={item} onAction={toggleWish} />
              <RemoveButton onPress={remove} />
            </View>
          </View>
        </View>
      </View>
    </TouchableOpacity>
  );
};

/**
 * Both states call the same `toggle`, so a press on the checkmark version reverses the choice. The
 * test ids use the zero-based index and differ by state.
 */
const WaitingListLink = ({item, index}: {item: CartItem; index: number}) => {
  const {isWaiting, toggle} = useWaitingList(item);
  const styles = useStyles();
  return isWaiting ? (
    <TouchableOpacity
      style={styles.waiting}
      onPress={toggle}
      hitSlop={Metrics.hitSlopCloseButton}
      accessibilityRole="button"
      accessibilityLabel="Товар добавлен в лист ожидания"
      testID={`inWaitingList-${index}`}
    >
      <Checkmark color={styles.waitingText.color} width={16} height={16} />
      <FText style={styles.waitingText}>В листе ожидания</FText>
    </TouchableOpacity>
  ) : (
    <LinkButton title="В лист ожидания" onPress={toggle} testID={`addInWaitingList-${index}`} />
  );
};

const useStyles = themed(theme => ({
  photo: {opacity: 0.52},
  texts: {rowGap: 6},
  reason: {
    ...Fonts.type.bold14,
    color: theme.warning,
  },
  name: {...Fonts.type.base14, color: theme.textSecondary},
  text: {...Fonts.type.base12, color: theme.textSecondary},
  actions: {
    flexDirection: deviceConfig.isTablet ? 'row' : 'column',
    columnGap: 24,
    rowGap: 12,
    marginTop: 6,
  },
  buttons: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  icons: {flexDirection: 'row', alignItems: 'center', columnGap: 20},
  waiting: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  waitingText: {...Fonts.type.bold14, color: theme.positive},
}));
