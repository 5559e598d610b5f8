import {useHandler} from 'App/components/blocks/useHandler';
import {More} from 'App/components/icons/actions';
import {PaymentButton} from 'App/components/payment/PaymentButton';
import {BUTTON_TYPES, Button, type ButtonType} from 'App/components/ui/buttons/Button';
import {BottomBar} from 'App/components/ui/layout/BottomBar';
import {Loader} from 'App/components/ui/loading/Loader';
import {ModalPicker, type ModalPickerHandle} from 'App/components/ui/pickers/ModalPicker';
import {deviceConfig} from 'App/config/deviceConfig';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {useAppSelector} from 'App/helpers/hooks/store';
import {
  IOrderPaymentV2PaymentButtonTypeEnum,
  type PaymentButtonType,
} from 'App/helpers/order/orders';
import {type Fields, toRecord, toRecords, toText} from 'App/helpers/server/coerce';
import {selectIsOrderBusy} from 'App/store/order/placedOrders';
import {useRef} from 'react';
import {StyleSheet, TouchableOpacity, useWindowDimensions} from 'react-native';

type OrderButtonsProps = {
  orderId: number;
  /** Main button from the server. It can contain a second button and the buttons of a menu. */
  button: Fields;
};

const PAYMENT_BUTTON_TYPES = Object.values(IOrderPaymentV2PaymentButtonTypeEnum);

/**
 * In windows narrower than this, the main and the second button are below each other, because their
 * titles don't fit side by side.
 */
const NARROW = deviceConfig.isIOS ? 376 : 360;

const toType = (type: unknown): ButtonType =>
  Object.hasOwn(BUTTON_TYPES, toText(type)) ? (type as ButtonType) : 'secondaryM';

const toPaymentButtonType = ({isSBP, type}: Fields): PaymentButtonType =>
  isSBP ? 'sbp' : (PAYMENT_BUTTON_TYPES.find(buttonType => buttonType === type) ?? 'default');

/** Buttons at the bottom of an order's page, for example to pay, repeat or cancel the order. */
export const OrderButtons = ({orderId, button}: OrderButtonsProps) => {
  const isBusy = useAppSelector(state => selectIsOrderBusy(state, orderId));
  const isClaimPending = useAppSelector(({claim}) => claim.isCreating);
  const isMenuBusy = isBusy || isClaimPending;
  const runHandler = useHandler();
  const menu = useRef<ModalPickerHandle>(null);
  const isNarrow = useWindowDimensions().width < NARROW;

  const run = ({action, actionParams, isSBP}: Fields) =>
    runHandler(toText(action), {...toRecord(actionParams), isSBP, orderId});
  const secondButton = button.secondButton ? toRecord(button.secondButton) : undefined;
  const menuButtons = toRecords(button.popupButtons) ?? [];
  return (
    <BottomBar style={[styles.bar, isNarrow && styles.twoLines]}>
      {secondButton && (
        <Button
          type={toType(secondButton.type)}
          title={toText(secondButton.label)}
          onPress={() => run(secondButton)}
          style={[
            styles.button,
            getTransformBlockStyle(toRecord(secondButton.blockStyle)),
            isNarrow && styles.line,
          ]}
          testID="feedbackOrderButton"
        />
      )}
      <PaymentButton
        buttonType={toPaymentButtonType(button)}
        withSetupSberPaySDK
        title={toText(button.label)}
        onPress={() => run(button)}
        isLoading={isBusy}
        style={styles.button}
        testID="repeatOrderButton"
      />
      {menuButtons.length > 0 && (
        <>
          <TouchableOpacity
            style={styles.menu}
            onPress={() => menu.current?.show()}
            disabled={isMenuBusy}
            accessibilityRole="button"
            accessibilityLabel="Подробнее"
            aria-busy={isMenuBusy}
            testID="modalPicker"
          >
            {isMenuBusy ? <Loader size={20} /> : <More />}
          </TouchableOpacity>
          <ModalPicker
            ref={menu}
            popupActions={menuButtons.map(menuButton => ({
              label: toText(menuButton.label),
              option: menuButton,
            }))}
            onSubmit={run}
            nameCloseButton="Закрыть"
          />
        </>
      )}
    </BottomBar>
  );
};

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', alignItems: 'center', gap: 8},
  twoLines: {flexWrap: 'wrap'},
  line: {flexBasis: '100%'},
  // The button with the longer title gets more of the width.
  button: {flexGrow: 1, flexShrink: 1},
  menu: {width: 48, height: 48, alignItems: 'center', justifyContent: 'center'},
});
