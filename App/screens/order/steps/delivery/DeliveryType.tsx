import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {DeliveryBlock, DeliveryCategory, DeliveryService} from 'App/api/records/delivery';
import type {OrderRecord} from 'App/api/records/order';
import {Checkmark, LockUp, Question} from 'App/components/icons/signs';
import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {getPickUpPoint, getPoints, isDeliveryChecked} from 'App/helpers/delivery/deliveries';
import {getDeliveryDescription} from 'App/helpers/delivery/deliveryDescription';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {formatNumber} from 'App/helpers/text/numbers';
import {described} from 'App/platform/described';
import {toggled} from 'App/platform/toggled';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {StyleSheet, TouchableOpacity, View} from 'react-native';

const {deliveryCategories, deliveryCodes, jpCategoryAnalyticsId, unicodeCharacter} = Constants;
const {pickup, car, another} = deliveryCategories;
/** Categories whose deliveries go to a pickup point. `another`: other delivery companies. */
const WITH_POINTS: readonly (number | undefined)[] = [pickup, car, another];

type DeliveryTypeProps = {
  category: DeliveryCategory;
  order: OrderRecord;
  /** Lowest price and earliest date of the category. */
  deliveryInfo?: DeliveryBlock['deliveryInfo'];
  onPress: () => void;
  /** Explains the category. If undefined, there is no question mark. */
  onPressQuestion?: () => void;
};

const findPoint = (service: Partial<DeliveryService>, {pickup_point_id}: OrderRecord) =>
  pickup_point_id === undefined ? getPoints(service)[0] : getPickUpPoint(service, pickup_point_id);

/** Returns the delivery address, or the delivery date if there is no address. */
const describeChoice = (
  category: DeliveryCategory,
  service: Partial<DeliveryService>,
  order: OrderRecord,
) => {
  if (service.code === deliveryCodes.manager) {
    return [service.name, order.addressManager].filter(Boolean).join(': ');
  }
  const hasPoints = WITH_POINTS.includes(category.id);
  const pointAddress = (hasPoints && findPoint(service, order)?.address) || '';
  if (category.id === another) {
    return pointAddress || service.approximate_date_text || '';
  }
  return getDeliveryDescription(category, {
    pointAddress,
    address: order.userDeliveryAddress ?? order.international_form,
    jpPickupAddress: order.jp_delivery_pickup_address,
  });
};

/** The server sends this minimum sum if there is no minimum. */
const ANY_SUM = 1;

const getReason = ({group_restriction, min_order_sum, messages}: DeliveryCategory) =>
  group_restriction?.message ||
  (Number(min_order_sum) > ANY_SUM
    ? `Доступно при заказе от ${formatNumber(min_order_sum, true)}${unicodeCharacter.noBreakSpace}₽`
    : messages?.[0]?.disabling_reason_text);

type CategoryIconProps = {category: DeliveryCategory; isChecked: boolean};

const CategoryIcon = ({category, isChecked}: CategoryIconProps) => {
  const {isDarkMode} = useTheme();
  if (category.is_enabled === false) {
    return <LockUp roundIcon isDarkMode={isDarkMode} />;
  }
  const icon = (isDarkMode && category.iconUrlDark) || category.iconUrl;
  if (icon && !isChecked) {
    return <CustomSvgUri uri={toAbsoluteLink(icon)} width={MARK} height={MARK} />;
  }
  return (
    <View style={[fixed.mark, isChecked && fixed.checkedMark]}>
      <Checkmark />
    </View>
  );
};

type CostAndDateProps = DeliveryBlock['deliveryInfo'] & {isDisabled: boolean};

const CostAndDate = ({cost, date, isDisabled}: CostAndDateProps) => {
  const styles = useStyles();
  const grey = isDisabled && styles.disabled;
  if (!cost?.value && !date) {
    return null;
  }
  return (
    <FText style={[styles.text, grey]}>
      {!!cost?.value && (
        <FText style={[styles.cost, !!cost.color && {color: cost.color}, grey]}>
          {cost.value}
          {!!date && ', '}
        </FText>
      )}
      {date}
    </FText>
  );
};

/**
 * Card for a delivery category, such as courier or pickup. Once selected, it shows the chosen
 * address or pickup point.
 */
export const DeliveryType = ({category, order, deliveryInfo, ...props}: DeliveryTypeProps) => {
  const theme = useTheme();
  const styles = useStyles();
  const {id, items} = category;
  const {isChecked, delivery} = isDeliveryChecked(
    order.deliveryTypeId,
    category,
    !!order.jp_purchase_id,
  );
  const service = (delivery ?? {}) as Partial<DeliveryService>;
  const isDisabled = category.is_enabled === false;
  const name = category.short_name || category.name || '';
  const getDescription = () => {
    if (isChecked) {
      return describeChoice(category, service, order);
    }
    return (isDisabled && getReason(category)) || category.description;
  };
  const description = getDescription();
  // The category `another` contains other delivery companies. With only one, there is nothing to
  // change.
  const isChangeable = isChecked && (id !== another || Object.keys(items ?? {}).length > 1);
  // Some extra services are provided by another company, which then replaces the usual one.
  const replacement = isChecked ? order.replaceDeliveryName : undefined;
  const company = service.company && (replacement || service.company);
  const {cost} = deliveryInfo ?? {};
  // Don't repeat a date that is already the description.
  const date = deliveryInfo?.date === description ? undefined : deliveryInfo?.date;

  const press = () => {
    const element = `delivery-stage-${id ?? jpCategoryAnalyticsId}-0`;
    IvuAnalytics.checkoutClickElement('click', element, 'delivery_type');
    props.onPress();
  };
  const grey = isDisabled && styles.disabled;
  return (
    <View>
      <TouchableOpacity
        style={[styles.card, isChecked && styles.checked]}
        disabled={isDisabled}
        onPress={press}
        accessibilityRole="button"
        accessibilityLabel={[name, description, isChangeable && 'Изменить']
          .filter(Boolean)
          .join('. ')}
        {...described(company, ...(isChangeable ? [] : [cost?.value, date]))}
        {...toggled(isChecked)}
        aria-disabled={isDisabled}
        testID={`deliveryType${id ?? 'Jp'}`}
      >
        <View style={fixed.texts}>
          <FText style={[styles.name, !!props.onPressQuestion && fixed.beforeQuestion, grey]}>
            {name}
          </FText>
          {!!company && <FText style={[styles.text, grey]}>{company}</FText>}
          {!!description && <FText style={[styles.text, grey]}>{description}</FText>}
          {isChangeable ? (
            <FText style={styles.change}>Изменить</FText>
          ) : (
            <CostAndDate cost={cost} date={date} isDisabled={isDisabled} />
          )}
        </View>
        <CategoryIcon category={category} isChecked={isChecked} />
      </TouchableOpacity>
      {!!props.onPressQuestion && (
        // Not inside the card's touchable, because a button must not contain another button.
        <TouchableOpacity
          style={fixed.question}
          hitSlop={Metrics.hitSlopQuestion}
          onPress={props.onPressQuestion}
          accessibilityRole="button"
          accessibilityLabel="Подробнее"
          testID="deliveryTypeQuestion"
        >
          <Question color={theme.textMuted} size={18} />
        </TouchableOpacity>
      )}
    </View>
  );
};

const MARK = 48;

const useStyles = themed(theme => ({
  card: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 16,
    minHeight: 96,
    padding: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: theme.fieldBorder,
  },
  checked: {backgroundColor: theme.backgroundSecondary, borderColor: theme.accent},
  name: {...Fonts.type.bold16, color: theme.text},
  text: {...Fonts.type.base14, color: theme.textSecondary},
  disabled: {color: Colors.grey38},
  cost: {...Fonts.type.bold14, color: theme.text},
  change: {...Fonts.type.bold14, color: theme.accent},
}));

const fixed = StyleSheet.create({
  texts: {flex: 1, gap: 4},
  beforeQuestion: {paddingRight: 28},
  question: {position: 'absolute', top: 16, right: MARK + 32, padding: 2},
  mark: {
    width: MARK,
    height: MARK,
    borderRadius: MARK / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.grey24,
  },
  checkedMark: {backgroundColor: Colors.teal},
});
