import type {HotSpot as HotSpotRecord} from 'App/api/records/banner';
import {TimeDelay} from 'App/config/TimeDelay';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {CssView} from 'App/platform/CssView';
import {catalogActions} from 'App/store/catalog';
import {itemInStockSelector, selectItemStatus} from 'App/store/itemStatus';
import {isOpenSwipeModal, stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {useEffect, useState} from 'react';
import {StyleSheet, TouchableOpacity} from 'react-native';

type HotSpotBannerProps = {
  hotSpots: readonly HotSpotRecord[];
  /** Called with the item's link when the sheet shows the item. */
  onSendAnalytics: (link: string) => void;
};

const getItemId = ({productId, product_id}: HotSpotRecord) => productId ?? product_id ?? 0;

/** Marks the items in a banner's picture. A press opens a sheet with the item. */
export const HotSpotBanner = ({hotSpots, onSendAnalytics}: HotSpotBannerProps) => {
  const dispatch = useAppDispatch();
  const {listId} = usePressOrigin();
  const [openId, setOpenId] = useState<number>();
  const isSheetOpen = useAppSelector(isOpenSwipeModal);
  if (openId && !isSheetOpen) {
    setOpenId(undefined);
  }
  // Load the delivery dates and the stock of the items. When the city or the user changes, the saga
  // repeats this request.
  useEffect(() => {
    dispatch(catalogActions.itemsDeliveryRequest({itemsId: hotSpots.map(getItemId), listId}));
  }, [dispatch, hotSpots, listId]);

  const open = (itemId: number) => {
    dispatch(stuffActions.showSwipeModal('HotSpot', {itemId, onShown: onSendAnalytics}));
    setOpenId(itemId);
  };
  return hotSpots.map((hotSpot, index) => (
    <HotSpot
      // biome-ignore lint/suspicious/noArrayIndexKey: the same item may be marked twice
      key={index}
      hotSpot={hotSpot}
      isOpen={openId === getItemId(hotSpot)}
      onPress={open}
    />
  ));
};

type HotSpotProps = {hotSpot: HotSpotRecord; isOpen: boolean; onPress: (itemId: number) => void};

/** Marks an item only if it can be bought. */
const HotSpot = ({hotSpot, isOpen, onPress}: HotSpotProps) => {
  const itemId = getItemId(hotSpot);
  const isForSale = useAppSelector(state => {
    const status = selectItemStatus(state, itemId);
    return !!status.id && itemInStockSelector(status);
  });
  return isForSale ? (
    <TouchableOpacity
      style={[styles.spot, {left: `${hotSpot.left ?? 0}%`, top: `${hotSpot.top ?? 0}%`}]}
      activeOpacity={1}
      onPress={() => onPress(itemId)}
      accessibilityRole="button"
      accessibilityLabel="Подробнее"
      testID={`hotSpot-${itemId}`}
    >
      <CssView style={[styles.disc, isOpen && styles.openDisc]} />
      <CssView style={[styles.dot, isOpen && styles.openDot]} />
    </TouchableOpacity>
  ) : null;
};

const SIZE = 34;

const transition = {
  transitionProperty: 'all',
  transitionDuration: `${TimeDelay.delay200}ms`,
} as const;

const styles = StyleSheet.create({
  spot: {
    position: 'absolute',
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIZE / 2,
    overflow: 'hidden',
    transform: [{translateX: -16}, {translateY: -16}],
  },
  disc: {...StyleSheet.absoluteFill, ...transition, backgroundColor: Colors.grey87, opacity: 0.4},
  openDisc: {backgroundColor: Colors.white, opacity: 0.9},
  dot: {...transition, width: 12, height: 12, borderRadius: 6, backgroundColor: Colors.white},
  openDot: {backgroundColor: Colors.grey87, opacity: 0.4},
});
