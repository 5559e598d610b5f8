import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppStore} from 'App/helpers/hooks/store';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {selectUsedPickupPoints} from 'App/store/order/deliveryChoices';

/** Used in analytics events for the notice about new points and for choosing any pickup point. */
export const NEW_POINTS = 'new_pick_up_point';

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
