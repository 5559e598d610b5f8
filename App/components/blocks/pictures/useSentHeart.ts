import {useWishToggle} from 'App/components/wish/useWishToggle';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {Fields} from 'App/helpers/server/answers';
import {selectItemStatus} from 'App/store/itemStatus';
import {wishActions} from 'App/store/wish';
import {useState} from 'react';

/** The heart of an item that a server tells of: what it sent counts until the item's status is known. */
export const useSentHeart = ({itemId: sentId, wishItemId}: Fields = {}) => {
  const itemId = Number(sentId) || 0;
  const dispatch = useAppDispatch();
  const isKnown = useAppSelector(state => selectItemStatus(state, itemId) !== Constants.object);
  const sent = `${itemId} ${wishItemId ?? ''}`;
  const [pressed, setPressed] = useState<{sent: string; isInWish: boolean}>();
  const isSentInWish = pressed?.sent === sent ? pressed.isInWish : !!wishItemId;

  const {isWished, press} = useWishToggle({
    itemID: itemId,
    isInWish: !isKnown && isSentInWish,
    disabled: !itemId,
    onAction: () => {
      setPressed({sent, isInWish: !isSentInWish});
      dispatch(
        wishActions.addShortWishItemRequest({
          itemId,
          wishItemId: !isKnown && isSentInWish ? Number(wishItemId) || 1 : undefined,
        }),
      );
    },
  });
  return {isInWish: isKnown ? isWished : isSentInWish, press};
};
