import type {DeliveryService} from 'App/api/records/delivery';
import {InfoCircle} from 'App/components/icons';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {getPaymentsText} from 'App/helpers/delivery/deliveries';
import {
  getDayText,
  getOldPriceText,
  getPickupText,
  getPriceText,
  getRestriction,
  isUnavailable,
} from 'App/helpers/delivery/deliveryTexts';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {described} from 'App/platform/described';
import {toggled} from 'App/platform/toggled';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {DeliveryIcon, hasDeliveryIcon} from './DeliveryIcon';
import {DeliveryPrice} from './DeliveryPrice';

type PickupPointAdressProps = {
  service: DeliveryService;
  isChosen?: boolean;
  /** Shows a loader while this choice is being saved. */
  isBusy?: boolean;
  onPress: () => void;
  testID?: string;
};

const describe = (service: DeliveryService) => {
  if (isUnavailable(service)) {
    return getRestriction(service).message;
  }
  const payments = getPaymentsText(service.paymentTypes);
  return service.subtitle || (payments && `Способы оплаты: ${payments}`);
};

const InfoButton = ({text, isBesideIcon}: {text: string; isBesideIcon: boolean}) => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const explain = () =>
    dispatch(
      stuffActions.showSwipeModal('Confirmation', {
        description: text,
        secondButtonTitle: 'Понятно',
      }),
    );
  return (
    <TouchableOpacity
      style={[styles.info, isBesideIcon && styles.besideSign]}
      hitSlop={Metrics.hitSlopQuestion}
      onPress={explain}
      accessibilityRole="button"
      accessibilityLabel="Подробнее"
    >
      <InfoCircle isSmall isDarkMode={isDarkMode} />
    </TouchableOpacity>
  );
};

/** Selectable card for a delivery service, or for a stop where a delivery car hands over orders. */
export const PickupPointAdress = ({
  service,
  isChosen,
  isBusy,
  ...props
}: PickupPointAdressProps) => {
  const styles = useStyles();
  const {name, tooltip} = service;
  const isDisabled = isUnavailable(service);
  const description = describe(service);
  const oldPrice = getOldPriceText(service);
  const when = isDisabled ? '' : getDayText(service) || getPickupText(service);
  return (
    <View>
      <TouchableOpacity
        style={[styles.card, isChosen && styles.chosen]}
        activeOpacity={0.6}
        disabled={isDisabled}
        onPress={props.onPress}
        accessibilityRole="button"
        accessibilityLabel={[name, description, getPriceText(service), when]
          .filter(Boolean)
          .join('. ')}
        {...described(oldPrice && `вместо ${oldPrice}`)}
        {...toggled(!!isChosen)}
        aria-disabled={isDisabled}
        aria-busy={isBusy}
        testID={props.testID}
      >
        <View style={styles.texts}>
          <FText
            style={[styles.name, !!tooltip && styles.beforeInfo, isDisabled && styles.disabled]}
          >
            {name}
          </FText>
          {!!description && <FText style={styles.description}>{description}</FText>}
          {!isDisabled && (
            <View style={styles.line}>
              <DeliveryPrice service={service} />
              <FText style={styles.description}>{when}</FText>
            </View>
          )}
        </View>
        {isBusy ? (
          <Loader size={48} darkStyle={styles.clear} />
        ) : (
          <DeliveryIcon service={service} isChosen={isChosen} size={SIGN} />
        )}
      </TouchableOpacity>
      {!!tooltip && (
        // Place this button outside the card's touchable, because a button must not contain another
        // button.
        <InfoButton text={tooltip} isBesideIcon={hasDeliveryIcon(service, isChosen)} />
      )}
    </View>
  );
};

const SIGN = 48;

const useStyles = themed(theme => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: theme.fieldBorder,
  },
  chosen: {backgroundColor: theme.backgroundSecondary, borderColor: theme.accent},
  texts: {flex: 1, gap: 4},
  name: {...Fonts.type.bold16, color: theme.text},
  beforeInfo: {paddingRight: 28},
  disabled: {color: theme.textSecondary},
  description: {...Fonts.type.base14, color: theme.textSecondary},
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: 12,
    marginTop: 4,
  },
  info: {position: 'absolute', top: 16, right: 16, padding: 2},
  besideSign: {right: SIGN + 32},
  clear: {backgroundColor: Colors.transparent},
}));
