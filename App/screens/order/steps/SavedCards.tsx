import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {SavedCard} from 'App/api/records/payment';
import {ArrowTickRight, Plus} from 'App/components/icons';
import {PaymentCards} from 'App/components/icons/payment';
import {InfoButton} from 'App/components/payment/InfoButton';
import {PaymentIcon} from 'App/components/payment/PaymentIcon';
import {useInfoPageSheet} from 'App/components/payment/useInfoPageSheet';
import type {useSavedCards} from 'App/components/payment/useSavedCards';
import {ItemCheckBox} from 'App/components/ui/buttons/ItemCheckBox';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {getCardPatch, selectCard} from 'App/store/order/paymentChoices';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

const SAVE = 'Сохранить после оплаты';

type CardTileProps = {
  /** Null for the tile that pays with a new card. */
  card: SavedCard | null;
  isChosen: boolean;
  onPress: () => void;
  testID: string;
};

const CardTile = ({card, isChosen, onPress, testID}: CardTileProps) => {
  const styles = useStyles();
  return (
    <TouchableOpacity
      style={[styles.tile, isChosen && styles.chosen]}
      onPress={onPress}
      accessibilityRole="radio"
      aria-checked={isChosen}
      accessibilityLabel={card ? `Карта ${card.cardLabel}` : 'Новая карта'}
      testID={testID}
    >
      {card ? (
        <>
          <FText style={styles.label} numberOfLines={1}>
            {card.cardLabel}
          </FText>
          <View style={styles.line}>
            <FText style={styles.text}>{card.date_out}</FText>
            {!!card.icon && <PaymentIcon uri={card.icon} width={24} height={24} />}
          </View>
        </>
      ) : (
        <>
          <Plus size={16} color={styles.label.color} />
          <FText style={styles.text}>Новая карта</FText>
        </>
      )}
    </TouchableOpacity>
  );
};

const SaveCardCheckbox = () => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const showPage = useInfoPageSheet();
  const {need_save_card: isSaved = true} = useAppSelector(orderSelector);
  const toggle = () => {
    dispatch(orderDraftActions.updateOrderData({need_save_card: !isSaved}));
    IvuAnalytics.paymentCard(!isSaved);
  };
  const explain = () => {
    showPage(Constants.pageId.cardDataSaveInfo);
    IvuAnalytics.popupView('save_payment_card', 'click', getInstance()?.getCurrentRoute());
  };
  return (
    <View style={styles.line}>
      <TouchableOpacity
        style={styles.save}
        onPress={toggle}
        accessibilityRole="checkbox"
        accessibilityLabel={SAVE}
        aria-checked={isSaved}
        testID="checkbox"
      >
        <ItemCheckBox isSelected={isSaved} style={styles.round} />
        <FText style={styles.saveText}>{SAVE}</FText>
      </TouchableOpacity>
      <InfoButton onPress={explain} color={styles.text.color} />
    </View>
  );
};

export const SavedCards = ({cards, hasFailed, load}: ReturnType<typeof useSavedCards>) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const chosen = useAppSelector(selectCard);

  const choose = (card: SavedCard | null) =>
    dispatch(orderDraftActions.updateOrderData(getCardPatch(card)));

  if (!cards && !hasFailed) {
    // Reserve space while the cards load. Otherwise, they would suddenly cover the payment method
    // that the user is about to press.
    return <Loader size={20} style={styles.awaited} />;
  }
  return (
    <View style={styles.block}>
      {cards?.length ? (
        <>
          <TouchableOpacity
            style={styles.header}
            onPress={() => getInstance()?.push('PaymentCards')}
            accessibilityRole="button"
            accessibilityLabel="Сохраненные карты"
            testID="savedCards"
          >
            <FText style={styles.title}>Сохраненные карты</FText>
            <ArrowTickRight color={styles.text.color} />
          </TouchableOpacity>
          <ScrollView
            horizontal
            showsHorizontalScrollIndicator={false}
            contentContainerStyle={styles.tiles}
            testID="paymentCardsCarousel"
          >
            {/* The last tile, `null`, pays with a new card. */}
            {[...cards, null].map((card, index) => (
              <CardTile
                key={card?.card ?? 'new'}
                card={card}
                isChosen={card?.card === chosen?.card}
                onPress={() => choose(card)}
                testID={`savedPaymentCard-${index}`}
              />
            ))}
          </ScrollView>
        </>
      ) : (
        <View style={styles.newCard}>
          <FText style={styles.title}>Новая карта</FText>
          <PaymentCards />
        </View>
      )}
      {hasFailed && <RetryLine text="Не удалось загрузить сохранённые карты." onPress={load} />}
      {/* If no saved card is selected, the user pays with a new one, which can be saved. */}
      {!chosen && <SaveCardCheckbox />}
    </View>
  );
};

const useStyles = themed(theme => {
  const border = {borderWidth: 1, borderRadius: 8, borderColor: theme.barBorder};
  return {
    awaited: {height: 98, marginBottom: 16},
    block: {gap: 12, marginBottom: 16},
    header: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
    title: {...Fonts.type.bold16, color: theme.text},
    tiles: {gap: 8},
    tile: {...border, width: 96, height: 64, padding: 8, justifyContent: 'space-between'},
    chosen: {borderColor: theme.accent},
    label: {...Fonts.type.bold12, color: theme.text},
    text: {...Fonts.type.base12, color: theme.textSecondary},
    line: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
    newCard: {
      ...border,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      padding: 12,
    },
    save: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 24},
    round: {borderRadius: 8},
    saveText: {...Fonts.type.base14, color: theme.text},
  };
});
