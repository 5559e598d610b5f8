import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {DeliveryCategory} from 'App/api/records/delivery';
import {Constants} from 'App/config/Constants';
import {getPoints} from 'App/helpers/delivery/deliveries';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppStore} from 'App/helpers/hooks/store';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {getInstance} from 'App/navigation/navigationHandle';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {pickupPointActions, selectSavedPickupPoints} from 'App/store/order/pickupPoints';
import {stuffActions} from 'App/store/stuff';
import {useEffect, useEffectEvent, useState} from 'react';

const NEW_POINTS = 'new_pick_up_point';

/** Opens the points that the buyer has saved, or else all of them on the map. */
export const usePickupChoice = () => {
  const {getState} = useAppStore();
  const push = usePushOnce();
  const {route} = usePressOrigin();
  useEffect(() => getInstance()?.prepare('DeliveriesMapScreen'), []);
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

/** Tells a buyer who looks for a way of delivery of new pickup points in his city, until he has heard of them. */
export const useNewPoints = (categories: DeliveryCategory[], isLooking: boolean) => {
  const dispatch = useAppDispatch();
  const choose = usePickupChoice();
  const {route} = usePressOrigin();
  const isInSight = useIsScreenInSight();
  const ids = findNewPoints(categories);
  const news = ids.join();
  const [heard, setHeard] = useState('');

  const end = () => {
    setHeard(news);
    dispatch(pickupPointActions.setViewedPickupPointRequest(ids));
  };
  const tell = useEffectEvent(() =>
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
    ),
  );
  const isNews = isLooking && isInSight && news !== heard;
  useEffect(() => {
    if (isNews) {
      tell();
      // It has no meaning on other pages.
      return () => {
        dispatch(stuffActions.hideToastMessage(NEW_POINTS));
      };
    }
    return undefined;
  }, [isNews, dispatch]);
};
