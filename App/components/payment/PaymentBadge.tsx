/*
 * Draws a coloured label for a payment type, with an icon and text when the badge has them.
 * `useBadgePress` chooses what a press does and dispatches it to the store. The component treats
 * its result as the press handler and also as the sign that the label is a button, so a badge
 * without an action is disabled and gets no button role.
 */
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {PaymentTypeBadge} from 'App/api/records/payment';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, TouchableOpacity} from 'react-native';
import {PaymentIcon} from './PaymentIcon';

type PaymentBadgeProps = {badge: PaymentTypeBadge; paymentTypeId: number};

/**
 * Matches the three spellings in either letter case, so `#FFF` counts as white but `rgb(255, 255,
 * 255)` doesn't. A missing colour isn't white either.
 */
const isWhite = (color?: string) => /^(#fff|#ffffff|white)$/i.test(color ?? '');

/** Returns a function that opens the badge's explanation or link. Undefined if it has neither. */
const useBadgePress = ({badge, paymentTypeId}: PaymentBadgeProps) => {
  const {tooltip, tooltipHeader, href} = badge;
  const dispatch = useAppDispatch();
  if (tooltip && tooltipHeader) {
    return () => {
      dispatch(
        stuffActions.showSwipeModal('Text', {
          text: tooltip,
          titleModal: tooltipHeader,
          textStyles: styles.tooltip,
        }),
      );
    };
  }
  // Reached when the explanation lacks its text or its header, so a badge with both a full
  // explanation and a link opens the explanation.
  if (href) {
    return () => {
      dispatch(stuffActions.openUrl(href));
      // For payment type 7 the element is `block-payment-type-7-details`.
      const element = `block-payment-type-${paymentTypeId}-details`;
      IvuAnalytics.checkoutClickElement('click', element, 'payment_type');
    };
  }
  return undefined;
};

export const PaymentBadge = (props: PaymentBadgeProps) => {
  const {text, color, colorText, borderColor, startIcon, tooltipHeader} = props.badge;
  const isDarkMode = useIsDarkMode();
  const press = useBadgePress(props);

  return (
    <TouchableOpacity
      style={[
        styles.badge,
        {backgroundColor: isDarkMode && isWhite(color) ? Colors.grey87 : color},
        !!borderColor && {borderWidth: 1, borderColor},
      ]}
      onPress={press}
      disabled={!press}
      hitSlop={8}
      accessibilityRole={press && 'button'}
      accessibilityLabel={text || tooltipHeader}
    >
      {!!startIcon && <PaymentIcon uri={startIcon} width={12} height={12} />}
      {!!text && <FText style={[styles.text, {color: colorText ?? Colors.white}]}>{text}</FText>}
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 20,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 4,
  },
  text: {...Fonts.type.extraBold12},
  tooltip: {textAlign: 'center'},
});
