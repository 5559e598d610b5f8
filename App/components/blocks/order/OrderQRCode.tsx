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
  /** The order's page names it; elsewhere one code may stand for all that wait. */
  orderID?: number;
  style?: ServerStyle;
  /** The page around it asks which orders can be collected. */
  isAskedFor?: boolean;
};

/** The code with which one collects orders, as long as they wait at a pickup point. */
export const OrderQRCode = ({orderID, style, isAskedFor}: OrderQRCodeProps) => {
  const dispatch = useAppDispatch();
  useEffectWhenFocused(() => {
    if (!isAskedFor) {
      dispatch(pickupCodeActions.getQROrdersRequest());
    }
  }, orderID ?? 0);
  const isWaiting = useAppSelector(state => selectIsAtPickupPoint(state, orderID));
  return (
    isWaiting && (
      <Suspense fallback={<View style={styles.room} />}>
        <Separator />
        <PickupCode style={getTransformBlockStyle(style)} />
      </Suspense>
    )
  );
};

/** What it takes with the line above it. */
const styles = StyleSheet.create({room: {height: 169}});
