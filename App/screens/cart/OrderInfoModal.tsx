import type {CartSummaryLine} from 'App/api/records/cart';
import {InfoCircle} from 'App/components/icons';
import {Separator} from 'App/components/ui/layout/Separator';
import {type DockedSheetState, useDockedSheet} from 'App/components/ui/sheet/useDockedSheet';
import {FText} from 'App/components/ui/text/FText';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useEscape} from 'App/helpers/hooks/useEscape';
import {useHardwareBack} from 'App/helpers/hooks/useHardwareBack';
import {type Amount, setDecimalPoint} from 'App/helpers/text/numbers';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {selectIsSumPending} from 'App/store/cart/sums';
import {stuffActions} from 'App/store/stuff';
import {selectCurrencyGrapheme} from 'App/store/user';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect} from 'react';
import {Pressable, StyleSheet, TouchableOpacity, View} from 'react-native';
import {GestureDetector} from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import {DiscountsBlock} from './DiscountsBlock';
import {hideGiftToast} from './GiftOffer';

/**
 * Height of the sheet's handle. The list needs this much padding at its end, because the handle
 * covers it even while the sheet is closed.
 */
export const HANDLE_HEIGHT = 40;
/**
 * Height that the content of the open sheet leaves free, for the handle and for a visible part of
 * the cart.
 */
const FREE_HEIGHT = 2 * HANDLE_HEIGHT;

const Backdrop = ({sheet}: {sheet: DockedSheetState}) => {
  const styles = useStyles();
  return (
    <Animated.View
      style={[StyleSheet.absoluteFill, styles.shade, sheet.backdropStyle]}
      pointerEvents={sheet.isOpen ? 'auto' : 'none'}
    >
      <Pressable
        style={ApplicationStyles.flex}
        onPress={sheet.close}
        accessibilityRole="button"
        accessibilityLabel="Скрыть сумму и акции"
      />
    </Animated.View>
  );
};

/** Top edge of the sheet. The user drags it or presses its button to open or close the sheet. */
const Handle = ({sheet}: {sheet: DockedSheetState}) => {
  const styles = useStyles();
  const title = sheet.isOpen ? 'Скрыть' : 'Подробнее';
  return (
    <GestureDetector gesture={sheet.pull}>
      <View style={styles.handle} testID="stockList">
        <FText style={styles.handleTitle} numberOfLines={1}>
          О сумме и акциях
        </FText>
        <TouchableOpacity
          onPress={sheet.toggle}
          style={styles.toggle}
          accessibilityRole="button"
          accessibilityLabel={title}
          aria-expanded={sheet.isOpen}
          testID="stockListButton"
        >
          <FText style={styles.toggleTitle}>{title}</FText>
        </TouchableOpacity>
      </View>
    </GestureDetector>
  );
};

/**
 * Bottom sheet with the order's sum and discounts. While it is closed, only its handle is visible
 * above the checkout button.
 */
export const OrderInfoModal = () => {
  const sheet = useDockedSheet();
  const {isOpen, isMounted, close, room} = sheet;
  useHardwareBack(isOpen ? close : undefined);
  useEscape(() => isOpen && close());
  const {isLandscape} = useOrientation();
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const discounts = useAppSelector(({cart}) => cart.discounts);
  // biome-ignore lint/correctness/useExhaustiveDependencies: rotating the device changes the sheet's height
  useEffect(close, [isLandscape]);
  useEffect(() => {
    // Hide the toast about a gift, because it would stay on top of the open sheet.
    if (isMounted) {
      dispatch(hideGiftToast());
    }
  }, [isMounted, dispatch]);
  return (
    <View
      style={styles.place}
      pointerEvents="box-none"
      onLayout={({nativeEvent}) => sheet.setRoom(nativeEvent.layout.height)}
    >
      {isMounted && <Backdrop sheet={sheet} />}
      <View style={styles.panel}>
        <Handle sheet={sheet} />
        <Separator />
        {isMounted && (
          <Animated.View style={sheet.contentStyle}>
            <View
              style={[styles.content, {maxHeight: room - FREE_HEIGHT}]}
              onLayout={sheet.measure}
            >
              <ScrollView showsVerticalScrollIndicator={false}>
                <Summary />
                {!!discounts?.length && <DiscountsBlock discounts={discounts} />}
              </ScrollView>
            </View>
          </Animated.View>
        )}
      </View>
    </View>
  );
};

const NO_TOTAL: CartSummaryLine[] = [{label: 'Итого', value: 0}];

const Summary = () => {
  const blocks = useAppSelector(({cart}) => cart.info.cart_summary_blocks);
  const styles = useStyles();
  return (
    <View style={styles.summary} testID="cartInfoBlockHeader">
      {blocks?.info?.map(line => (
        <SummaryLine key={line.label} line={line} />
      ))}
      {(blocks?.total ?? NO_TOTAL).map(({label, value, description}) => (
        <View key={label} style={styles.line}>
          <View style={styles.label}>
            <FText style={styles.totalLabel} testID="totalRow">
              {label}
            </FText>
            {typeof description === 'string' && (
              <FText style={styles.description} testID="countAndWeight">
                {description}
              </FText>
            )}
          </View>
          <Sum value={value} isTotal />
        </View>
      ))}
    </View>
  );
};

const SummaryLine = ({line}: {line: CartSummaryLine}) => {
  // `withTooltip` is set only for discounts, see `readSummary`.
  const {label = '', value, description, withTooltip: isDiscount} = line;
  const dispatch = useAppDispatch();
  const discounts = useAppSelector(({cart}) => cart.cartDiscountInfo);
  const styles = useStyles();

  const explain = () => {
    if (description) {
      const {title, text} =
        typeof description === 'string' ? {title: undefined, text: description} : description;
      dispatch(stuffActions.showSwipeModal('HtmlView', {titleModal: title || label, text}));
    } else if (discounts) {
      dispatch(
        stuffActions.showSwipeModal('Discounts', {
          discountItems: discounts.items ?? [],
          discountTotal: discounts.total,
        }),
      );
    }
  };
  const isExplained = !!description || (!!isDiscount && !!discounts);
  return (
    <TouchableOpacity
      style={styles.line}
      onPress={explain}
      disabled={!isExplained}
      accessibilityRole={isExplained ? 'button' : undefined}
      testID={label}
    >
      <View style={[styles.label, styles.explained]}>
        <FText style={styles.text}>{label}</FText>
        {isExplained && <InfoCircle isSmall color={Colors.grey38} />}
      </View>
      <Sum value={value} isDiscount={isDiscount} />
    </TouchableOpacity>
  );
};

type SumProps = {value?: Amount; isTotal?: boolean; isDiscount?: boolean};

/** Shows a placeholder instead of a stale sum until the server has calculated the new one. */
const Sum = ({value, isTotal, isDiscount}: SumProps) => {
  const isPending = useAppSelector(selectIsSumPending);
  const sign = useAppSelector(selectCurrencyGrapheme) ?? '';
  const styles = useStyles();
  return isPending ? (
    <FText style={styles.description}>{isTotal ? 'Считаем…' : '…'}</FText>
  ) : (
    <FText style={[styles.sum, isTotal && styles.total, isDiscount && styles.discount]}>
      {`${setDecimalPoint(value)}${sign}`}
    </FText>
  );
};

const useStyles = themed(theme => ({
  place: {...StyleSheet.absoluteFill, justifyContent: 'flex-end', overflow: 'hidden'},
  shade: {backgroundColor: Colors.grey100},
  panel: {
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: theme.card,
    boxShadow: `0 -2px 8px ${Colors.black12}`,
  },
  handle: {
    height: HANDLE_HEIGHT - 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: LAYOUT_INDENT,
  },
  handleTitle: {...Fonts.type.base14, flexShrink: 1, color: theme.text},
  toggle: {height: '100%', justifyContent: 'center', paddingHorizontal: LAYOUT_INDENT},
  toggleTitle: {...Fonts.type.bold14, color: theme.accent},
  // Absolute, so that the content keeps its full height while the sheet is only partly open.
  content: {position: 'absolute', top: 0, left: 0, right: 0},
  summary: {paddingHorizontal: LAYOUT_INDENT, paddingTop: 8},
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 16,
    paddingVertical: 8,
  },
  label: {flexShrink: 1},
  explained: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  text: {...Fonts.type.base16, flexShrink: 1, color: theme.text},
  totalLabel: {...Fonts.type.extraBold16, color: theme.text},
  description: {...Fonts.type.base12, color: theme.textSecondary},
  sum: {...Fonts.type.bold16, flexShrink: 0, color: theme.text},
  total: Fonts.type.extraBold16,
  discount: {color: theme.positive},
}));
