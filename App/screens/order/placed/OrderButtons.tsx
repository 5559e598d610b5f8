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
  /** What the server lets the buyer do: a main button, perhaps a second one, and a menu. */
  button: Fields;
};

const FACES = Object.values(IOrderPaymentV2PaymentButtonTypeEnum);

/** Narrower phones have no room for the titles of two buttons side by side. */
const NARROW = deviceConfig.isIOS ? 376 : 360;

const toType = (type: unknown): ButtonType =>
  Object.hasOwn(BUTTON_TYPES, toText(type)) ? (type as ButtonType) : 'secondaryM';

/** A button that pays has the colours of the service that takes the money. */
const toFace = ({isSBP, type}: Fields): PaymentButtonType =>
  isSBP ? 'sbp' : (FACES.find(face => face === type) ?? 'default');

/** What can be done to an order, at the lower edge of its page. */
export const OrderButtons = ({orderId, button}: OrderButtonsProps) => {
  const isBusy = useAppSelector(state => selectIsOrderBusy(state, orderId));
  const isClaimUnderWay = useAppSelector(({claim}) => claim.isCreating);
  const isMenuBusy = isBusy || isClaimUnderWay;
  const runHandler = useHandler();
  const menu = useRef<ModalPickerHandle>(null);
  const isNarrow = useWindowDimensions().width < NARROW;

  const run = ({action, actionParams, isSBP}: Fields) =>
    runHandler(toText(action), {...toRecord(actionParams), isSBP, orderId});
  const second = button.secondButton ? toRecord(button.secondButton) : undefined;
  const others = toRecords(button.popupButtons) ?? [];
  return (
    <BottomBar style={[styles.bar, isNarrow && styles.twoLines]}>
      {second && (
        <Button
          type={toType(second.type)}
          title={toText(second.label)}
          onPress={() => run(second)}
          style={[
            styles.button,
            getTransformBlockStyle(toRecord(second.blockStyle)),
            isNarrow && styles.line,
          ]}
          testID="feedbackOrderButton"
        />
      )}
      <PaymentButton
        buttonType={toFace(button)}
        withSetupSberPaySDK
        title={toText(button.label)}
        onPress={() => run(button)}
        isLoading={isBusy}
        style={styles.button}
        testID="repeatOrderButton"
      />
      {others.length > 0 && (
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
            popupActions={others.map(other => ({label: toText(other.label), option: other}))}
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
  // Two share the width by the length of their titles.
  button: {flexGrow: 1, flexShrink: 1},
  menu: {width: 48, height: 48, alignItems: 'center', justifyContent: 'center'},
});
