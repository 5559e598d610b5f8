import {getTotals} from 'App/fixtures/answers/cart';
import {cities} from 'App/fixtures/shop/cities';
import {getCategories} from 'App/fixtures/shop/deliveries';
import {getExtraServices} from 'App/fixtures/shop/extraServices';
import {TIME_GROUPS} from 'App/fixtures/shop/shipments';
import {getDeliveryTypeById} from 'App/helpers/delivery/deliveries';
import {getOfferedServices, planDelivery} from 'App/helpers/delivery/deliveryPlan';
import {getShipmentsToDate} from 'App/helpers/delivery/shipments';
import {ShipmentType} from 'App/screens/order/steps/delivery/ShipmentType';
import {useState} from 'react';
import {ScrollView} from 'react-native';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'ShipmentType', args: storyStyles.paddingSmall} satisfies StoryFile;

/** A heavy order by the marketplace's own courier, in one piece. */
const createOffer = () => {
  const [city] = cities;
  const {selected: lines, sum} = getTotals();
  const service = city && getDeliveryTypeById(getCategories({city, lines, sum}), 3);
  return {
    variants: getShipmentsToDate(service?.shipment_types ?? []),
    services: getExtraServices('united.2', true),
  };
};

const Chooser = () => {
  const [offer] = useState(createOffer);
  const [dates, setDates] = useState(() => planDelivery(offer, undefined).delivery_dates);
  const shipment = offer.variants[0]?.[0];
  const date = dates?.[0];
  return (
    shipment &&
    date && (
      <ScrollView>
        <ShipmentType
          id={0}
          shipment={shipment}
          date={date}
          cost={date.cost}
          services={getOfferedServices(offer, shipment)}
          timeGroups={TIME_GROUPS}
          onChange={changed => setDates(planDelivery(offer, [changed]).delivery_dates)}
        />
      </ScrollView>
    )
  );
};

export const Regular = () => <Chooser />;
export const RegularDark = Regular;
