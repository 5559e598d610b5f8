/*
 * Shows which city an item is delivered to and what each delivery term costs. The terms are read
 * from the store by item id and are not fetched here: the parent loads them, and `onRetry` asks it
 * to try again after a failure. Below the city stands a loader, an error line, a partner's text or
 * the list of terms. All rows share one sheet: pressing a row's tariff link stores that row's term
 * and opens the sheet with it.
 */
import type {DeliveryTerm} from 'App/api/records/item';
import {Car} from 'App/components/icons/shop';
import {Price} from 'App/components/items/Price';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {selectDeliveryTerms} from 'App/store/catalog/itemPage';
import {selectCityLabel, selectedCity} from 'App/store/location';
import {selectCurrencyGrapheme} from 'App/store/user';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {BaseTariffDescription} from './price/BaseTariffDescription';
import {TitledSheet} from './TitledSheet';

type DeliveryItemViewProps = {itemId: number; onRetry: () => void};

/**
 * Needs both parts: an empty list of conditions counts as no tariff, and so do conditions without
 * `messages`.
 */
const hasBaseTariff = ({deliveryConditions, messages}: DeliveryTerm) =>
  !!deliveryConditions?.length && !!messages;

type DeliveryCostProps = {term: DeliveryTerm; sign: string; onExplain: () => void};

/** Cost of a delivery. If the order's base tariff is added to it, a link explains the tariff. */
const DeliveryCost = ({term, sign, onExplain}: DeliveryCostProps) => {
  const styles = useStyles();
  // Becomes `false` for a cost of 0 or a missing one. A bare 0 would be rendered as text outside a
  // text component, which React Native rejects.
  const price = !!term.cost && (
    <Price price={term.cost} currencySign={sign} priceStyle={styles.text} />
  );
  // Without a base tariff, a zero or missing cost reads as free. With one, a cost of 300 gives the
  // price, a plus and the link, while a cost of 0 gives the link alone, so the delivery isn't
  // called free.
  if (!hasBaseTariff(term)) {
    return price || <FText style={styles.text}>Бесплатно</FText>;
  }
  return (
    <>
      {price && (
        <View style={styles.sum} testID="baseRate">
          {price}
          <FText style={styles.text}> +</FText>
        </View>
      )}
      <TouchableOpacity
        onPress={onExplain}
        accessibilityRole="button"
        testID="deliveryShowBaseTariff"
      >
        <FText style={styles.link}>Базовый тариф</FText>
      </TouchableOpacity>
    </>
  );
};

export const DeliveryItemView = ({itemId, onRetry}: DeliveryItemViewProps) => {
  const theme = useTheme();
  const styles = useStyles();
  const {name} = useAppSelector(selectedCity);
  const cityLabel = useAppSelector(selectCityLabel);
  // Stays falsy until the store has an entry for this item, which `renderTerms` takes as loading.
  const delivery = useAppSelector(state => selectDeliveryTerms(state, itemId));
  const sign = useAppSelector(selectCurrencyGrapheme) ?? '';
  /**
   * Delivery term that the sheet explains. Separate from `isOpen`, so that the text stays while the
   * sheet closes.
   */
  const [openTerm, setOpenTerm] = useState<DeliveryTerm>();
  const [isOpen, setIsOpen] = useState(false);
  // The empty object lets the destructuring work while there is no entry yet.
  const {items, partnerDeliveryServiceText} = delivery?.terms ?? {};

  // Does nothing if there is no navigation instance at the time of the press.
  const chooseCity = () => getInstance()?.push('CityList');

  // React batches both updates, so the sheet opens with the pressed row's term already in place.
  // Closing resets only `isOpen`.
  const explain = (term: DeliveryTerm) => {
    setOpenTerm(term);
    setIsOpen(true);
  };

  // The order of the checks matters. A failed entry without terms has to reach the retry line
  // before the check for an empty list, which would show the partner's text or nothing.
  const renderTerms = () => {
    if (!delivery) {
      return <Loader size={20} style={styles.loader} darkStyle={styles.loader} />;
    }
    if (delivery.hasFailed) {
      return <RetryLine text="Не удалось узнать сроки доставки." onPress={onRetry} />;
    }
    // If there is no partner text either, this returns `false`, and only the city line remains in
    // the card.
    if (!items?.length) {
      return (
        !!partnerDeliveryServiceText && (
          <FText style={styles.text}>{partnerDeliveryServiceText}</FText>
        )
      );
    }
    return items.map((term, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: delivery terms have no id
      <View key={index} style={styles.term}>
        <View style={styles.texts}>
          <FText style={styles.text}>{term.deliveryInfoDate ?? term.deliveryInfo}</FText>
          <FText style={styles.quiet}>{term.deliveryInfoType}</FText>
        </View>
        <View style={styles.cost}>
          <DeliveryCost term={term} sign={sign} onExplain={() => explain(term)} />
        </View>
      </View>
    ));
  };

  // The words before the city appear only when its name is known; otherwise `cityLabel` stands
  // alone. The no-break space keeps the preposition on the same line as the city. The city is
  // nested in the title, so both wrap as one text, but only the city reacts to presses.
  return (
    <View style={styles.card} testID="paidDeliveryView">
      <View style={styles.line} testID="deliveryCity">
        <Car color={theme.text} />
        <FText style={styles.title}>
          {!!name && 'Доставка Тавимарт в\u00A0'}
          <FText style={styles.city} onPress={chooseCity} accessibilityRole="link">
            {cityLabel}
          </FText>
        </FText>
      </View>
      {renderTerms()}
      <TitledSheet title="Базовый тариф" isOpen={isOpen} onClose={() => setIsOpen(false)}>
        <BaseTariffDescription
          deliveryConditions={openTerm?.deliveryConditions ?? []}
          jpDeliveryMarkup={openTerm?.baseTariffJPMarkup}
          currencySign={sign}
        />
      </TitledSheet>
    </View>
  );
};

/**
 * The texts take the width that the cost leaves. The cost gets at most half of the row, so a long
 * price can't squeeze out the date.
 */
const useStyles = themed(theme => ({
  card: {
    rowGap: 8,
    marginTop: 16,
    marginBottom: 8,
    marginHorizontal: LAYOUT_INDENT,
    padding: 12,
    borderRadius: 8,
    backgroundColor: theme.backgroundSecondary,
  },
  line: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  title: {...Fonts.type.bold16, flexShrink: 1, color: theme.text},
  city: {...Fonts.type.bold16, color: theme.accent},
  // Reserves room for two delivery terms, so that nothing below moves when they arrive.
  loader: {height: 88, backgroundColor: 'transparent'},
  term: {flexDirection: 'row', columnGap: 16},
  texts: {flex: 1},
  sum: {flexDirection: 'row'},
  cost: {maxWidth: '50%', alignItems: 'flex-end'},
  text: {...Fonts.type.base14, color: theme.text},
  quiet: {...Fonts.type.base14, color: theme.textMuted},
  link: {...Fonts.type.base14, color: theme.accent},
}));
