/*
 * Renders the button that pays for an order, in the look of the chosen payment service. `SERVICES`
 * maps a payment type to the button's content and background. A type found there gets a coloured
 * frame around that content, and any other type falls back to the shared `Button` with a text
 * title. The SberPay setup comes before this choice, because React hooks must run in the same
 * order on every render.
 */
import {Button} from 'App/components/ui/buttons/Button';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {PaymentButtonType} from 'App/helpers/order/orders';
import {initializeSber} from 'App/platform/kits/sberPay';
import {Colors} from 'App/theme/Colors';
import {type ComponentType, useEffect} from 'react';
import {type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle} from 'react-native';
import {
  DolyamiButton,
  PlaitButton,
  PodeliButton,
  SBPButton,
  SberButton,
  SberCreditButton,
  SberPayButton,
  SberSplitButton,
  SplitButton,
  TPayButton,
  YandexPayButton,
} from './payButtonContent';

type PaymentButtonProps = {
  buttonType?: PaymentButtonType;
  onPress?: () => void;
  /** Used only for payment types without a branded button. */
  title?: string;
  isDisabled?: boolean;
  /** Shows a loader and disables the button. */
  isLoading?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** Initialises the SberPay SDK in advance, so that the button can open it at once. */
  withSetupSberPaySDK?: boolean;
};

/**
 * Look of a branded button. Without `darkBackground`, dark mode uses `background` too. With
 * neither, as for `plait`, the frame adds no colour of its own.
 */
type ServiceButton = {
  Face: ComponentType<{isLoading?: boolean}>;
  background?: string;
  darkBackground?: string;
};

const SBER_GREEN: ServiceButton = {Face: SberButton, background: Colors.malachite};
const SBER_CREDIT: ServiceButton = {Face: SberCreditButton, background: Colors.malachite};

/**
 * Partial, because types without a branded look, such as `default`, have no entry.
 */
const SERVICES: Partial<Record<PaymentButtonType, ServiceButton>> = {
  sbp: {Face: SBPButton, background: Colors.darkPurple, darkBackground: Colors.skyYellow},
  sber_green: SBER_GREEN,
  sber_installment: SBER_GREEN,
  sber_multi: SBER_CREDIT,
  sber_credit: SBER_CREDIT,
  yandex_split: {Face: SplitButton, background: Colors.sandyYellow},
  dolyami: {Face: DolyamiButton, background: Colors.grey100, darkBackground: Colors.white},
  podeli: {Face: PodeliButton, background: Colors.podeliRed},
  yandex_pay: {Face: YandexPayButton, background: Colors.grey76, darkBackground: Colors.grey8},
  plait: {Face: PlaitButton},
  sber_split: {Face: SberSplitButton, background: Colors.sberSplit},
  sber_pay: {Face: SberPayButton, background: Colors.sberGreen},
  t_pay: {Face: TPayButton, background: Colors.tinkoff},
};

export const PaymentButton = ({
  buttonType = 'default',
  onPress,
  title,
  isDisabled = false,
  isLoading = false,
  style,
  testID = 'checkoutButtonBlock',
  withSetupSberPaySDK,
}: PaymentButtonProps) => {
  const isDarkMode = useIsDarkMode();
  // Reduced to one value, so that the effect below runs again when this value changes, but not
  // when a title or a loading state does.
  const isSdkNeeded = buttonType === 'sber_pay' && withSetupSberPaySDK;
  useEffect(() => {
    if (isSdkNeeded) {
      initializeSber();
    }
  }, [isSdkNeeded]);

  const service = SERVICES[buttonType];
  if (!service) {
    return (
      <Button
        type="primaryM"
        title={title || 'Оплатить'}
        onPress={onPress}
        disabled={isDisabled}
        isLoading={isLoading}
        style={style}
        testID={testID}
      />
    );
  }
  const {Face, background, darkBackground = background} = service;
  // A disabled SBP button shows a loader, because it is waiting for the order's sum, or for the
  // server to allow the payment.
  const isWaiting = isLoading || (isDisabled && buttonType === 'sbp');
  // Loading blocks presses but keeps full opacity, while `isDisabled` also fades the button. An
  // SBP button that is disabled but not loading is therefore faded, blocked and marked as busy.
  // The caller's `style` comes last and overrides the rest.
  return (
    <TouchableOpacity
      style={[
        styles.button,
        {backgroundColor: isDarkMode ? darkBackground : background},
        isDisabled && styles.disabled,
        style,
      ]}
      onPress={onPress}
      disabled={isDisabled || isLoading}
      accessibilityRole="button"
      accessibilityLabel="Оплатить"
      aria-disabled={isDisabled}
      aria-busy={isWaiting}
      testID={testID}
    >
      <Face isLoading={isWaiting} />
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  button: {height: 48, borderRadius: 4, alignItems: 'center', overflow: 'hidden'},
  disabled: {opacity: 0.32},
});
