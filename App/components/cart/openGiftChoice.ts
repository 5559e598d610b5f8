import {getInstance} from 'App/navigation/navigationHandle';

/**
 * Opens the list of gifts that the user can choose from. Without `setId`, opens the gifts of the
 * promotion that the user takes part in.
 */
export const openGiftChoice = (setId?: number) =>
  getInstance()?.navigate('OtherItemList', {
    title: 'Выбор подарка',
    listType: 'gift',
    set_id: setId,
  });
