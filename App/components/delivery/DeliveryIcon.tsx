import type {DeliveryService} from 'App/api/records/delivery';
import {Checkmark, LockUp} from 'App/components/icons/signs';
import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {Constants} from 'App/config/Constants';
import {isAnotherCompanyDelivery} from 'App/helpers/delivery/deliveries';
import {isUnavailable} from 'App/helpers/delivery/deliveryTexts';
import {getSinglePoint} from 'App/helpers/delivery/pickupPoints';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {Colors} from 'App/theme/Colors';
import {useTheme} from 'App/theme/theme';
import {View} from 'react-native';

const getIcon = (service: DeliveryService) => {
  const hasNoOwnIcon =
    isAnotherCompanyDelivery(service.code) || service.type === Constants.deliveryType.car;
  return hasNoOwnIcon ? undefined : (getSinglePoint(service)?.iconUrl ?? service.iconUrl);
};

export const hasDeliveryIcon = (service: DeliveryService, isChosen = false) =>
  isChosen || isUnavailable(service) || !!getIcon(service);

type DeliveryIconProps = {service: DeliveryService; isChosen?: boolean; size: number};

/**
 * Icon of a delivery service or pickup point: lock if unavailable, check mark if selected,
 * otherwise its own icon.
 */
export const DeliveryIcon = ({service, isChosen, size}: DeliveryIconProps) => {
  const theme = useTheme();
  const disc = {width: size, height: size, borderRadius: size / 2} as const;
  const centred = {alignItems: 'center', justifyContent: 'center'} as const;
  const icon = getIcon(service);
  if (isUnavailable(service)) {
    const lockBackground = theme.isDarkMode ? Colors.grey76 : Colors.grey8;
    return (
      <View style={[disc, centred, {backgroundColor: lockBackground}]}>
        <LockUp color={theme.textSecondary} />
      </View>
    );
  }
  if (isChosen) {
    return (
      <View style={[disc, centred, {backgroundColor: Colors.teal}]}>
        <Checkmark width={size / 2} height={size / 2} />
      </View>
    );
  }
  return icon ? (
    <CustomSvgUri uri={toAbsoluteLink(icon)} width={size} height={size} testID="pickupPointIcon" />
  ) : null;
};
