import type {ServerStyle} from 'App/api/records/block';
import {Separator} from 'App/components/ui/layout/Separator';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {lazyComponent} from 'App/helpers/lazyComponent';
import {pickupCodeActions, selectIsAtPickupPoint} from 'App/store/pickupCode';
import {Suspense} from 'react';
import {StyleSheet, View} from 'react-native';

const PickupCode = lazyComponent(
  async () => (await import('App/components/order/PickupCode')).PickupCode,
);

type OrderQRCodeProps = {
  /**
   * Set on the page of an order. Without an id, the code appears if any order is waiting at a
   * pickup point.
   */
  orderID?: number;
  style?: ServerStyle;
  /** Set if the page itself loads which orders can be collected. Otherwise, this component does. */
  isLoadedByPage?: boolean;
};

/** QR code for collecting orders. Appears only while an order waits at a pickup point. */
export const OrderQRCode = ({orderID, style, isLoadedByPage}: OrderQRCodeProps) => {
  const dispatch = useAppDispatch();
  useEffectWhenFocused(() => {
    if (!isLoadedByPage) {
      dispatch(pickupCodeActions.getQROrdersRequest());
    }
  }, orderID ?? 0);
  const isWaiting = useAppSelector(state => selectIsAtPickupPoint(state, orderID));
  return (
    isWaiting && (
      <Suspense fallback={<View style={styles.placeholder} />}>
        <Separator />
        <PickupCode style={getTransformBlockStyle(style)} />
      </Suspense>
    )
  );
};

/** Height of the code and the separator above it. */
const styles = StyleSheet.create({placeholder: {height: 169}});
