import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {DeliveryCategory} from 'App/api/records/delivery';
import {Constants} from 'App/config/Constants';
import {getPoints} from 'App/helpers/delivery/deliveries';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppStore} from 'App/helpers/hooks/store';
import {useWhenInSight} from 'App/helpers/hooks/useWhenInSight';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {pickupPointActions, selectSavedPickupPoints} from 'App/store/order/pickupPoints';
import {stuffActions} from 'App/store/stuff';

const NEW_POINTS = 'new_pick_up_point';

/** Opens the points that the buyer has saved, or else all of them on the map. */
export const usePickupChoice = () => {
  const {getState} = useAppStore();
  const push = usePushOnce();
  const {route} = usePressOrigin();
  return () => {
    if (selectSavedPickupPoints(getState()).length) {
      push('SavedPickupPoints');
    } else {
      push('DeliveriesMapScreen', {title: 'Пункты выдачи'});
    }
    IvuAnalytics.popupView(NEW_POINTS, 'choice', route);
  };
};

const findNewPoints = (categories: DeliveryCategory[]) => {
  const pickup = categories.find(({id}) => id === Constants.deliveryCategories.pickup);
  return Object.values(pickup?.has_new ? (pickup.items ?? {}) : {})
    .filter(({has_new}) => has_new)
    .flatMap(getPoints)
    .flatMap(({id, is_new}) => (is_new && id ? id : []));
};

/** Tells the buyer of new pickup points in his city, until he has heard of them. */
export const useNewPoints = (categories: DeliveryCategory[]) => {
  const dispatch = useAppDispatch();
  const choose = usePickupChoice();
  const {route} = usePressOrigin();
  const ids = findNewPoints(categories);

  const tell = () => {
    if (!ids.length) {
      return;
    }
    const end = () => {
      dispatch(pickupPointActions.setViewedPickupPointRequest(ids));
      dispatch(stuffActions.hideToastMessage(NEW_POINTS));
    };
    dispatch(
      stuffActions.showToastMessage({
        toastType: Constants.toastType.warning,
        text: 'В вашем городе появились новые пункты выдачи заказов Тавимарт.',
        params: {
          id: NEW_POINTS,
          hideManually: true,
          action: {
            title: 'Выбрать',
            handlePress: () => {
              end();
              choose();
            },
          },
          onHide: isClosedByUser => {
            end();
            if (isClosedByUser) {
              IvuAnalytics.popupView(NEW_POINTS, 'close', route);
            }
          },
        },
      }),
    );
  };
  useWhenInSight(tell, ids.join());
};
