import {Constants} from 'App/config/Constants';
import {getDeliveryTypeById} from 'App/helpers/delivery/deliveries';
import {useAppSelector} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {deliveryTypesSelector} from 'App/store/order/deliveryChoices';
import {AddressForm} from './AddressForm';
import {ForeignRussianPost} from './ForeignRussianPost';

/** Form for a typed address, either abroad or for an organiser who delivers the order. */
const DeliveryAddressScreen = ({route}: ScreenProps<'DeliveryAddress'>) => {
  const {serviceId, organizerId} = route.params;
  const service = useAppSelector(state =>
    getDeliveryTypeById(deliveryTypesSelector(state), serviceId),
  );
  return service?.code === Constants.deliveryCodes.internationalRussianPost ? (
    <ForeignRussianPost service={service} />
  ) : (
    <AddressForm service={service ?? undefined} organizerId={organizerId} />
  );
};

export default DeliveryAddressScreen;
