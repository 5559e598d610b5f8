import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {openGiftChoice} from 'App/components/cart/openGiftChoice';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {selectOfferedPromotionId} from 'App/store/gift';
import {stuffActions} from 'App/store/stuff';
import {useEffect} from 'react';

const TOAST_ID = 'giftOffer';

const report = (action: string) => IvuAnalytics.gifts(action, undefined, 'cart');

/** Tells whoever comes to the cart that a present waits to be chosen, for as long as it does. */
export const useGiftOffer = () => {
  const dispatch = useAppDispatch();
  const isInSight = useIsScreenInSight();
  const promotionId = useAppSelector(selectOfferedPromotionId);
  useEffect(() => {
    if (!isInSight || !promotionId) {
      return;
    }
    const hide = () => dispatch(stuffActions.hideToastMessage(TOAST_ID));
    const choose = () => {
      hide();
      openGiftChoice(promotionId);
      report('notes');
    };
    const onHide = (isClosedByUser: boolean) => {
      hide();
      if (isClosedByUser) {
        report('close');
      }
    };
    dispatch(
      stuffActions.showToastMessage({
        toastType: Constants.toastType.warning,
        text: 'У вас подарок!',
        params: {
          id: TOAST_ID,
          hideManually: true,
          action: {title: 'Выбрать', handlePress: choose},
          onHide,
        },
      }),
    );
    return () => void hide();
  }, [isInSight, promotionId, dispatch]);
};
