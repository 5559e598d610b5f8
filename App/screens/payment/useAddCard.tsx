import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {SavedCard} from 'App/api/records/payment';
import {Constants} from 'App/config/Constants';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {openForeignTab} from 'App/platform/foreignTab';
import {stuffActions} from 'App/store/stuff';
import {useEffect, useRef} from 'react';
import {NewCardPage} from './NewCardPage';

/** Leads to the page that saves a card, and tells of the one that came by it. */
export const useAddCard = (cards: SavedCard[] | undefined, load: () => void) => {
  const dispatch = useAppDispatch();
  /** Those that were there when the buyer went to add one. */
  const known = useRef<SavedCard[]>(undefined);
  useEffect(() => {
    const {current: before} = known;
    const added = before && cards?.find(({card}) => !before.some(saved => saved.card === card));
    if (added) {
      known.current = undefined;
      const text = `Карта ${added.cardLabel} сохранена`;
      dispatch(stuffActions.showToastMessage({toastType: Constants.toastType.success, text}));
      IvuAnalytics.toastView('payment_card_added');
    }
  }, [cards, dispatch]);

  return () => {
    IvuAnalytics.paymentCardProfile(['add']);
    known.current = cards;
    openForeignTab();
    getInstance()?.push('ContentClosable', {
      title: 'Новая карта',
      content: <NewCardPage onReturn={load} />,
    });
  };
};
