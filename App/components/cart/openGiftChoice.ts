import {getInstance} from 'App/navigation/navigationHandle';

/** The gifts of a promotion to choose from; without its id those of the promotion that the buyer takes part in. */
export const openGiftChoice = (setId?: number) =>
  getInstance()?.navigate('OtherItemList', {
    title: 'Выбор подарка',
    listType: 'gift',
    set_id: setId,
  });
