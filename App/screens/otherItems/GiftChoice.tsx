import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {ShortRow} from 'App/components/cart/ShortRow';
import {ItemList} from 'App/components/itemList/ItemList';
import {usePagedList} from 'App/components/itemList/usePagedList';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {
  giftActions,
  selectGiftStat,
  selectPagedGifts,
  selectPromotion,
  selectUserPromotionId,
} from 'App/store/gift';
import {toQueryKey} from 'App/store/pagedList';
import {selectUserID} from 'App/store/user';
import {OtherItemListFooter} from './OtherItemListFooter';
import {OtherItemListHeader} from './OtherItemListHeader';

type GiftChoiceProps = {listId: string; promotionId?: number; onClose: () => void};

/** `stat` says how many gifts are available and how many are selected. */
const useGifts = (listId: string, promotionId?: number) => {
  const dispatch = useAppDispatch();
  const userId = useAppSelector(selectUserID);
  const promotion = useAppSelector(state => selectPromotion(state, promotionId));
  const stat = useAppSelector(state => selectGiftStat(state, promotionId));
  const pages = useAppSelector(state => selectPagedGifts(state, promotionId));
  const queryKey = toQueryKey({listId, id: promotionId, userId});
  const list = usePagedList(pages, {
    queryKey,
    isReady: !!promotionId,
    load: () => {
      if (promotionId) {
        dispatch(giftActions.getGiftsIdsRequest(promotionId, queryKey));
        dispatch(giftActions.getStatGiftsRequest(promotionId));
      }
    },
  });
  return {promotion, stat, list};
};

/** The server reserves each gift as soon as the user selects it. */
export const GiftChoice = ({listId, promotionId, onClose}: GiftChoiceProps) => {
  const dispatch = useAppDispatch();
  const userPromotionId = useAppSelector(selectUserPromotionId);
  const id = promotionId ?? userPromotionId;
  const {promotion, stat, list} = useGifts(listId, id);
  const choose = (sid = 0, qty = 0) => {
    if (id) {
      dispatch(giftActions.changeReserveGiftsRequest({set_id: id, item_sid: sid, qty}));
      IvuAnalytics.gifts('chose', sid, 'other_item_list_gift');
    }
  };
  const hasNoneLeft = !!stat && (stat.stock_gifts ?? 0) <= 0;
  const empty = <EmptyData type="noMatchingProducts" testID="emptyCart" />;
  if (!id) {
    return empty;
  }
  return (
    <>
      <ItemList
        list={list}
        header={
          <OtherItemListHeader headerType="gift" promotion={{...promotion, id}} stat={stat} />
        }
        renderItem={(gift, index) => (
          <ShortRow
            item={gift}
            index={index}
            isGift
            disabled={!gift.reserved_qty && hasNoneLeft}
            onUpdateItemInCart={({sid}, qty) => choose(sid, qty)}
          />
        )}
        empty={empty}
        testID="gift"
      />
      <OtherItemListFooter
        buttons={[{title: 'Готово', onPress: onClose, disabled: stat?.gifts_in_cart === 0}]}
      />
    </>
  );
};
