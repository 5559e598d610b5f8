import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppStore} from 'App/helpers/hooks/store';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {selectUsedPickupPoints} from 'App/store/order/deliveryChoices';

/** Name in analytics events for choosing a pickup point, and for the notice about new ones. */
export const NEW_POINTS = 'new_pick_up_point';

/**
 * Returns a function that opens the user's saved pickup points. If none of them is available, it
 * opens the map with all points.
 */
export const useOpenPickupPoints = () => {
  const {getState} = useAppStore();
  const push = usePushOnce();
  const {route} = usePressOrigin();
  return () => {
    if (selectUsedPickupPoints(getState()).length) {
      push('SavedPickupPoints');
    } else {
      push('DeliveriesMapScreen', {title: 'Пункты выдачи'});
    }
    IvuAnalytics.popupView(NEW_POINTS, 'choice', route);
  };
};
