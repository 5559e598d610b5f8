import {Hanger} from 'App/components/icons/shop';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {isAnotherCompanyDelivery} from 'App/helpers/delivery/deliveries';
import {
  getArrivalText,
  getOldPriceText,
  getPriceText,
  getRestriction,
} from 'App/helpers/delivery/deliveryTexts';
import type {PickupPointEntry} from 'App/helpers/delivery/pickupPoints';
import {described} from 'App/platform/described';
import {toggled} from 'App/platform/toggled';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {ReactNode} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {DeliveryIcon} from './DeliveryIcon';
import {DeliveryPrice} from './DeliveryPrice';
import {useRestrictedItemsHandler} from './useRestrictedItemsHandler';

const SIGN = 32;

type PickupPointProps = {
  point: PickupPointEntry;
  isChosen?: boolean;
  /** If undefined, the row is disabled. */
  onPress?: () => void;
  /** Links below the text, for example to the map. */
  children?: ReactNode;
  testID?: string;
};

const getTitle = ({isZV, code, name, address, pickup_point}: PickupPointEntry) => {
  // The marketplace's own points, other companies and Russian Post show their name, all other
  // points their address.
  const isNamed =
    isZV || isAnotherCompanyDelivery(code) || pickup_point?.id === Constants.pickupPointRP;
  return (isNamed ? name : address) ?? name ?? '';
};

export const PickupPoint = ({point, isChosen, onPress, children, testID}: PickupPointProps) => {
  const styles = useStyles();
  const getShowItems = useRestrictedItemsHandler();
  const title = getTitle(point);
  const restriction = getRestriction(point);
  const showRestricted = point.isDisabled ? getShowItems(restriction) : undefined;
  const description = point.isDisabled ? restriction.message : getArrivalText(point);
  const oldPrice = getOldPriceText(point);
  const hasFitting = !point.isDisabled && point.pickup_point?.advantages?.includes('has_fitting');
  return (
    <View style={styles.row}>
      <TouchableOpacity
        style={styles.body}
        activeOpacity={0.6}
        onPress={onPress}
        disabled={!onPress}
        accessibilityRole="button"
        accessibilityLabel={[
          `Точка самовывоза ${title}`,
          description,
          getPriceText(point),
          hasFitting && 'Есть примерочная',
        ]
          .filter(Boolean)
          .join('. ')}
        {...described(oldPrice && `вместо ${oldPrice}`)}
        {...toggled(!!isChosen)}
        aria-disabled={!onPress}
        testID={testID}
      >
        <View style={styles.sign}>
          <DeliveryIcon service={point} isChosen={isChosen} size={SIGN} />
        </View>
        <View style={styles.texts}>
          <FText style={[styles.title, point.isDisabled && styles.disabled]}>{title}</FText>
          {!!description && <FText style={styles.description}>{description}</FText>}
          <View style={styles.line}>
            <DeliveryPrice service={point} />
            {hasFitting && <Hanger size={16} color={styles.description.color} />}
          </View>
        </View>
      </TouchableOpacity>
      {(showRestricted || children) && (
        <View style={styles.links}>
          {showRestricted && (
            <TouchableOpacity onPress={showRestricted} accessibilityRole="button">
              <FText style={styles.link}>Смотреть товары</FText>
            </TouchableOpacity>
          )}
          {children}
        </View>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  row: {paddingHorizontal: LAYOUT_INDENT, paddingVertical: 12},
  body: {flexDirection: 'row', gap: 12},
  sign: {width: SIGN},
  texts: {flex: 1, gap: 2},
  title: {...Fonts.type.bold14, color: theme.text},
  disabled: {color: theme.textSecondary},
  description: {...Fonts.type.base14, color: theme.textSecondary},
  line: {flexDirection: 'row', alignItems: 'center', gap: 8},
  links: {flexDirection: 'row', gap: 20, paddingTop: 8, paddingLeft: SIGN + 12},
  link: {...Fonts.type.bold14, color: theme.accent},
}));
