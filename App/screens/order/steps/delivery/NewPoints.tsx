import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {DeliveryCategory} from 'App/api/records/delivery';
import {Notice} from 'App/components/ui/text/Notice';
import {Constants} from 'App/config/Constants';
import {getPoints} from 'App/helpers/delivery/deliveries';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {pickupPointActions} from 'App/store/order/pickupPoints';
import {useState} from 'react';
import {StyleSheet} from 'react-native';
import {NEW_POINTS, useOpenPickupPoints} from './useOpenPickupPoints';

const findNewPoints = (categories: DeliveryCategory[]) => {
  const pickup = categories.find(({id}) => id === Constants.deliveryCategories.pickup);
  return Object.values(pickup?.has_new ? (pickup.items ?? {}) : {})
    .filter(({has_new}) => has_new)
    .flatMap(getPoints)
    .flatMap(({id, is_new}) => (is_new && id ? id : []));
};

type NewPointsProps = {
  categories: DeliveryCategory[];
  /** Whether the user is choosing a delivery method. Otherwise, the notice is hidden. */
  isChoosing: boolean;
};

/**
 * Notice about new pickup points in the user's city. Disappears once the user has pressed or closed
 * it.
 */
export const NewPoints = ({categories, isChoosing}: NewPointsProps) => {
  const dispatch = useAppDispatch();
  const openPickupPoints = useOpenPickupPoints();
  const {route} = usePressOrigin();
  const ids = findNewPoints(categories);
  const [dismissedIds, setDismissedIds] = useState<number[]>([]);
  const hasUnseenPoints = ids.some(id => !dismissedIds.includes(id));
  if (!isChoosing || !hasUnseenPoints) {
    return null;
  }
  const dismiss = () => {
    setDismissedIds(ids);
    dispatch(pickupPointActions.setViewedPickupPointRequest(ids));
  };
  return (
    <Notice
      style={styles.notice}
      text="В вашем городе появились новые пункты выдачи заказов Тавимарт."
      noticeActionText="Выбрать"
      onPressNoticeAction={() => {
        dismiss();
        openPickupPoints();
      }}
      onClose={() => {
        dismiss();
        IvuAnalytics.popupView(NEW_POINTS, 'close', route);
      }}
    />
  );
};

const styles = StyleSheet.create({notice: {marginBottom: 0}});
