import {getInstance} from 'App/navigation/navigationHandle';

/**
 * Opens the gifts of a promotion. Without an id, opens those of the promotion that the user takes
 * part in.
 */
export const openGiftChoice = (setId?: number) =>
  getInstance()?.navigate('OtherItemList', {
    title: 'Выбор подарка',
    listType: 'gift',
    set_id: setId,
  });
