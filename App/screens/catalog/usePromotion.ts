import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import type {ListParams} from 'App/navigation/routes';
import {catalogActions} from 'App/store/catalog';
import {selectGiftDiscount, selectVolumeDiscountDescription} from 'App/store/catalog/offers';
import {getSelectedCityId} from 'App/store/location';

export const usePromotion = ({giftDiscountId, volumeDiscountId, offerId}: ListParams) => {
  const giftDiscount = useAppSelector(state => selectGiftDiscount(state, giftDiscountId));
  const discountText = useAppSelector(state =>
    selectVolumeDiscountDescription(state, volumeDiscountId),
  );
  const offerText = useAppSelector(({catalog}) =>
    offerId ? catalog.offer[offerId]?.description : undefined,
  );
  return {giftDiscount, description: discountText || offerText};
};

/** Loads the promotion whose items are listed, and reloads it when the city changes. */
export const useLoadPromotion = ({giftDiscountId, volumeDiscountId, offerId}: ListParams) => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  useEffectWhenFocused(() => {
    if (giftDiscountId) {
      dispatch(catalogActions.giftDiscountInfoRequest(giftDiscountId));
    }
    if (volumeDiscountId) {
      dispatch(catalogActions.volumeDiscountRequest());
    }
    if (offerId) {
      dispatch(catalogActions.offerInfoRequest(offerId));
    }
  }, cityId ?? '');
};
