/*
 * Runs the shipment chooser as a live story. An offer is built from fixtures, the choices are kept
 * in state, and each render plans the delivery again from both. Choosing a day or pressing a
 * service stores new choices, and the next plan supplies the date and cost to show.
 */
import {getTotals} from 'App/fixtures/responses/cart';
import {cities} from 'App/fixtures/shop/cities';
import {getDeliveryCategories} from 'App/fixtures/shop/deliveries';
import {getExtraServices} from 'App/fixtures/shop/extraServices';
import {TIME_GROUPS} from 'App/fixtures/shop/shipments';
import {getDeliveryTypeById} from 'App/helpers/delivery/deliveries';
import {getOfferedServices, planDelivery} from 'App/helpers/delivery/deliveryPlan';
import {
  chooseDay,
  getShipmentPreferences,
  type ShipmentChoices,
  toggleExtra,
} from 'App/helpers/delivery/shipmentChoices';
import {getShipmentsWithDates} from 'App/helpers/delivery/shipments';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {ShipmentType} from 'App/screens/order/steps/delivery/ShipmentType';
import {useState} from 'react';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'ShipmentType', args: storyStyles.paddingSmall} satisfies StoryFile;

/**
 * Points at the first shipment of the first variant, the same one that Chooser reads from the
 * offer, so the two must change together.
 */
const FIRST = {variant: 0, place: 0};

/** Delivery of a heavy order by the marketplace's own courier, in one shipment. */
const createOffer = () => {
  const [city] = cities;
  const {selected: lines, sum} = getTotals();
  // The delivery type 3 appears again in the planning preferences and in serviceId below; change
  // all three together. Without a city or a matching type, the variants are built from an empty
  // list.
  const service = city && getDeliveryTypeById(getDeliveryCategories({city, lines, sum}), 3);
  return {
    variants: getShipmentsWithDates(service?.shipment_types ?? []),
    services: getExtraServices('united.2', true),
  };
};

const Chooser = () => {
  // Passing the function itself lets React build the offer for the initial state rather than on
  // every render.
  const [offer] = useState(createOffer);
  const [choices, setChoices] = useState<ShipmentChoices>({});
  // Only the first planned date is used, and it is undefined when the plan has none.
  const [date] =
    planDelivery(offer, getShipmentPreferences(offer, 3, choices)).delivery_dates ?? [];
  // Nothing is rendered unless both this shipment and the date exist.
  const shipment = offer.variants[0]?.[0];
  const offered = shipment ? getOfferedServices(offer, shipment) : [];
  return (
    shipment &&
    date && (
      <ScrollView>
        <ShipmentType
          id={0}
          shipment={shipment}
          date={date}
          cost={date.cost}
          services={offered}
          timeGroups={TIME_GROUPS}
          onChoose={day => setChoices(chooseDay(choices, FIRST, day))}
          onPressService={pressed => {
            // The chosen services are read from the planned date, not from the stored choices, so
            // a toggle starts from what the plan contains.
            const chosen = date.extra_services ?? [];
            setChoices(toggleExtra(choices, {serviceId: 3, ...FIRST}, {offered, chosen, pressed}));
          }}
        />
      </ScrollView>
    )
  );
};

export const Regular = () => <Chooser />;
export const RegularDark = Regular;
