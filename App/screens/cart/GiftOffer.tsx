import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {openGiftChoice} from 'App/components/cart/openGiftChoice';
import {CustomToast} from 'App/components/ui/overlays/CustomToast';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {selectOfferedPromotionId} from 'App/store/gift';
import {stuffActions} from 'App/store/stuff';
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';

const TOAST_ID = 'giftOffer';
const TEXT = 'У вас подарок!';

const report = (action: string) => IvuAnalytics.gifts(action, undefined, 'cart');

const toAction = (promotionId: number) => ({
  title: 'Выбрать',
  handlePress: () => {
    openGiftChoice(promotionId);
    report('notes');
  },
});

type GiftOfferProps = {promotionId: number; onClose: () => void};

/**
 * Message at the top of the cart that the user can choose a gift. Looks like a toast, but scrolls
 * with the rows.
 */
export const GiftOffer = ({promotionId, onClose}: GiftOfferProps) => {
  const close = () => {
    report('close');
    onClose();
  };
  return (
    <View style={styles.place}>
      <CustomToast
        type="warning"
        text={TEXT}
        action={toAction(promotionId)}
        hideManually
        onHide={close}
      />
    </View>
  );
};

export const hideGiftToast = () => stuffActions.hideToastMessage(TOAST_ID);

/**
 * Shows a toast about the gift when it becomes available, and on each return to the cart. Shows
 * none if the offer or the gift's row is visible.
 */
export const useGiftToast = (isOfferVisible: () => boolean) => {
  const dispatch = useAppDispatch();
  const isFocused = useIsScreenFocused();
  const promotionId = useAppSelector(selectOfferedPromotionId);
  const showToast = useEffectEvent((id: number) => {
    if (!isOfferVisible()) {
      const params = {
        id: TOAST_ID,
        action: toAction(id),
        onHide: (isClosedByUser: boolean) => isClosedByUser && report('close'),
      };
      dispatch(stuffActions.showToastMessage({toastType: 'warning', text: TEXT, params}));
    }
  });
  useEffect(() => {
    if (isFocused && promotionId) {
      showToast(promotionId);
      return () => void dispatch(hideGiftToast());
    }
  }, [isFocused, promotionId, dispatch]);
};

const styles = StyleSheet.create({place: {alignItems: 'center'}});
