import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {SavedCard} from 'App/api/records/payment';
import {Constants} from 'App/config/Constants';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {openExternalTab} from 'App/platform/externalTab';
import {stuffActions} from 'App/store/stuff';
import {useEffect, useRef} from 'react';
import {NewCardPage} from './NewCardPage';

const findNewCard = (cards: SavedCard[], previousCards: SavedCard[]) =>
  cards.find(({card}) => !previousCards.some(previous => previous.card === card));

/**
 * Returns a function that opens the page where the user adds a card. A message appears when the new
 * card has loaded.
 */
export const useAddCard = (cards: SavedCard[] | undefined, load: () => void) => {
  const dispatch = useAppDispatch();
  const lastCards = useRef(cards);
  /**
   * Whether the user has returned from the page that adds a card. A card that appears earlier was
   * added elsewhere and needs no message.
   */
  const hasReturned = useRef(false);
  useEffect(() => {
    const previousCards = lastCards.current;
    lastCards.current = cards;
    const newCard = cards && previousCards && findNewCard(cards, previousCards);
    if (newCard && hasReturned.current) {
      const text = `Карта ${newCard.cardLabel} сохранена`;
      dispatch(stuffActions.showToastMessage({toastType: Constants.toastType.success, text}));
      IvuAnalytics.toastView('payment_card_added');
    }
  }, [cards, dispatch]);

  const reloadCards = () => {
    hasReturned.current = true;
    load();
  };
  return () => {
    IvuAnalytics.paymentCardProfile(['add']);
    openExternalTab();
    getInstance()?.push('ContentClosable', {
      title: 'Новая карта',
      content: <NewCardPage onReturn={reloadCards} />,
    });
  };
};
