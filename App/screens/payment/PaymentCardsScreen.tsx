import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {SavedCard} from 'App/api/records/payment';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {Plus} from 'App/components/icons';
import {Trash} from 'App/components/icons/actions';
import {PaymentCards} from 'App/components/icons/payment';
import {PaymentIcon} from 'App/components/payment/PaymentIcon';
import {useSavedCards} from 'App/components/payment/useSavedCards';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useRefetchOnMount} from 'App/helpers/hooks/useRefetchOnMount';
import type {ScreenProps} from 'App/navigation/screen';
import {described} from 'App/platform/described';
import {orderDraftActions} from 'App/store/order/draft';
import {paymentCardActions} from 'App/store/order/paymentCards';
import {getCardPatch} from 'App/store/order/paymentChoices';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {getCardStyle} from 'App/theme/getCardStyle';
import {themed} from 'App/theme/themed';
import {useEffect} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {useAddCard} from './useAddCard';

/**
 * Returns a function that removes a saved card after the user has confirmed it. If `isPersonal`, a
 * message reports the success.
 */
const useRemoveCard = (isPersonal: boolean) => {
  const dispatch = useAppDispatch();
  const report = (step: string) => IvuAnalytics.paymentCardProfile(['delete', step]);
  const remove = ({card, cardLabel}: SavedCard) => {
    const showSuccess = () => {
      const text = `Карта ${cardLabel} удалена`;
      dispatch(stuffActions.showToastMessage({toastType: Constants.toastType.success, text}));
      IvuAnalytics.toastView('payment_card_deleted');
    };
    dispatch(
      paymentCardActions.deletePaymentCardRequest({
        card,
        onSuccess: isPersonal ? showSuccess : undefined,
      }),
    );
  };
  return (card: SavedCard) => {
    report('click');
    dispatch(
      stuffActions.showSwipeModal('Confirmation', {
        hideHeader: true,
        title: 'Удалить карту?',
        description: [card.cardLabel, card.date_out].filter(Boolean).join(', '),
        buttonTitle: 'Оставить',
        onPress: () => report('cancel'),
        secondButtonTitle: 'Удалить',
        onSecondPress: () => {
          report('confirm');
          remove(card);
        },
        onPressHide: () => report('close'),
      }),
    );
  };
};

type CardRowProps = {
  card: SavedCard;
  /** Whether a press selects the card to pay with. */
  isSelectable: boolean;
  onSelect: () => void;
  onRemove: () => void;
};

const CardRow = ({card, isSelectable, onSelect, onRemove}: CardRowProps) => {
  const styles = useStyles();
  return (
    <View style={styles.card}>
      <TouchableOpacity
        style={styles.row}
        onPress={onSelect}
        disabled={!isSelectable}
        accessibilityRole={isSelectable ? 'button' : undefined}
        accessibilityLabel={`${isSelectable ? 'Выбрать карту' : 'Карта'} ${card.cardLabel}`}
        {...described(card.date_out)}
      >
        {!!card.icon && <PaymentIcon uri={card.icon} width={48} height={48} />}
        <View>
          <FText style={styles.label}>{card.cardLabel}</FText>
          <FText style={styles.text}>{card.date_out}</FText>
        </View>
      </TouchableOpacity>
      <TouchableOpacity
        onPress={onRemove}
        hitSlop={12}
        accessibilityRole="button"
        accessibilityLabel={`Удалить карту ${card.cardLabel}`}
      >
        <Trash color={styles.text.color} />
      </TouchableOpacity>
    </View>
  );
};

type CardsProps = Pick<ScreenProps<'PaymentCards'>, 'navigation'> & {isPersonal: boolean};

/**
 * Saved cards. With `isPersonal`, the profile has opened the page, and the user can add cards.
 * Otherwise the checkout has opened it, and they select the card to pay with.
 */
const Cards = ({navigation, isPersonal}: CardsProps) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const isForOrder = !isPersonal;
  const {cards, hasFailed, load} = useSavedCards({isForOrder});
  useRefetchOnMount(isPersonal && !!cards, load);
  const addCard = useAddCard(cards, load);
  const removeCard = useRemoveCard(isPersonal);

  /** Selects the card to pay with. Pass null to pay with a new card. */
  const select = (card: SavedCard | null) => {
    dispatch(orderDraftActions.updateOrderData(getCardPatch(card)));
    navigation.goBack();
  };
  const newCardTitle = isPersonal ? 'Добавить карту' : 'Оплатить новой картой';
  return (
    <ScrollPage contentContainerStyle={styles.list} testID="paymentCards">
      <TouchableOpacity
        style={[styles.card, styles.row]}
        onPress={isPersonal ? addCard : () => select(null)}
        accessibilityRole="button"
        accessibilityLabel={newCardTitle}
      >
        <View style={styles.plus}>
          <Plus size={16} color={styles.label.color} />
        </View>
        <FText style={styles.label}>{newCardTitle}</FText>
        {isPersonal && <PaymentCards />}
      </TouchableOpacity>
      {cards?.map(card => (
        <CardRow
          key={card.card}
          card={card}
          isSelectable={isForOrder}
          onSelect={() => select(card)}
          onRemove={() => removeCard(card)}
        />
      ))}
      {hasFailed && <RetryLine text="Не удалось загрузить сохранённые карты." onPress={load} />}
      {!cards && !hasFailed && <Loader />}
    </ScrollPage>
  );
};

const PaymentCardsScreen = ({navigation, route}: ScreenProps<'PaymentCards'>) => {
  const isPersonal = !!route.params.fromPersonal;
  useEffect(() => {
    if (isPersonal) {
      navigation.setParams({title: 'Сохранённые карты'});
    }
  }, [navigation, isPersonal]);
  return (
    <ProtectedForm>
      <Cards navigation={navigation} isPersonal={isPersonal} />
    </ProtectedForm>
  );
};

const useStyles = themed(theme => ({
  list: {
    width: '100%',
    maxWidth: 560 + 2 * LAYOUT_INDENT,
    alignSelf: 'center',
    gap: 16,
    paddingHorizontal: LAYOUT_INDENT,
    paddingVertical: 24,
  },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 80,
    padding: 16,
    ...getCardStyle(theme),
  },
  row: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12},
  plus: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.cardSecondary,
  },
  label: {...Fonts.type.bold16, color: theme.text},
  text: {...Fonts.type.base14, color: theme.textMuted},
}));

export default PaymentCardsScreen;
