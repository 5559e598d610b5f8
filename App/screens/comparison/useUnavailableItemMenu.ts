import type {Item} from 'App/api/records/item';
import {useWaitingList} from 'App/components/items/useWaitingList';
import {useWishToggle} from 'App/components/wish/useWishToggle';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {stuffActions} from 'App/store/stuff';
import {wishActions} from 'App/store/wish';

export const useUnavailableItemMenu = (item: Item, categoryId: number) => {
  const dispatch = useAppDispatch();
  const {id: itemId, sid: itemSid} = item;
  const {isWaiting, toggle} = useWaitingList(item, {
    // Show a message, because the page doesn't show whether the item is in the waiting list.
    onRemoved: () =>
      dispatch(
        stuffActions.showToastMessage({
          toastType: 'success',
          text: 'Товар удалён из листа ожидания',
        }),
      ),
  });
  const heart = useWishToggle({
    itemID: itemId,
    onAction: isWished =>
      dispatch(wishActions.addOrRemoveItemRequest({item, isWished, categoryId})),
  });
  const showAnalogues = () =>
    getInstance()?.push('OtherItemList', {
      title: 'Аналоги',
      listType: 'similar',
      itemId,
      itemSid,
      rsID: 'compare_analogues',
    });
  return () =>
    dispatch(
      stuffActions.showSwipeModal('Picker', {
        pickerData: {
          type: 'arrivalItem',
          inWish: heart.isWished,
          inWaitingList: isWaiting,
          actions: {
            toggleWish: heart.press,
            showAnalogues,
            toggleWaiting: toggle,
            // Don't offer the comparison in this menu, because the card has its own button for it.
            toggleComparison: undefined,
          },
        },
      }),
    );
};
