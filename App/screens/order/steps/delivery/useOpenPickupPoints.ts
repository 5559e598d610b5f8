import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppStore} from 'App/helpers/hooks/store';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {selectUsedPickupPoints} from 'App/store/order/deliveryChoices';

/** The choice and its notice, for analytics. */
export const NEW_POINTS = 'new_pick_up_point';

/** Opens the points that the buyer has saved, or else all of them on the map. */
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
