import type {ShipmentExtraService} from 'App/api/records/delivery';
import type {OrderDeliveryDate} from 'App/api/records/order';
import {
  chooseServices,
  type DeliveryOffer,
  getDefaultVariant,
  getOfferedServices,
  toggleService,
} from './deliveryPlan';

/** Selected delivery day, with the delivery hours if the user has selected them. */
export type ChosenDay = Pick<OrderDeliveryDate, 'dates' | 'times' | 'cost'>;

/** Extra services by id: true if selected, false if declined. */
type Decisions = Record<string, boolean>;

/**
 * Choices by variant (0 for a single shipment, 1 for a split order) and by the index of the
 * shipment.
 */
type ByShipment<Choice> = Record<number, Record<number, Choice>>;

/**
 * The user's choices for the shipments of their order. Defaults aren't stored here, but determined
 * again each time.
 */
export type ShipmentChoices = {
  variant?: number;
  days?: ByShipment<ChosenDay>;
  /**
   * Keyed by delivery service, so that the extra services of one company aren't ordered from
   * another.
   */
  extras?: Record<number, ByShipment<Decisions>>;
};

/** Identifies a shipment. `place` is its index in the variant. */
type Place = {variant: number; place: number};

const setAt = <Choice>(
  choices: ByShipment<Choice> = {},
  {variant, place}: Place,
  choice: Choice,
): ByShipment<Choice> => ({
  ...choices,
  [variant]: {...choices[variant], [place]: choice},
});

/** Returns the choices for all shipments of the other variant. */
const getOtherChoices = <Choice>(choices: ByShipment<Choice> = {}, {variant}: Place): Choice[] =>
  Object.values(choices[1 - variant] ?? {});

/**
 * Returns the selected day of a shipment. Until the user selects one for this shipment, the day of
 * the other variant applies. Only the first shipment also gets the hours of that day, because they
 * can cost extra.
 */
const findDay = ({days}: ShipmentChoices, at: Place): ChosenDay | undefined => {
  const ownDay = days?.[at.variant]?.[at.place];
  if (ownDay) {
    return ownDay;
  }
  const [otherDay] = getOtherChoices(days, at);
  const isFirstShipment = at.place === 0;
  return isFirstShipment ? otherDay : otherDay && {dates: otherDay.dates};
};

/**
 * Returns which extra services of a shipment are selected or declined. Until the user decides for
 * this shipment, the choices for the other variant apply. Only the first shipment gets the selected
 * services, so that a split order doesn't contain them several times.
 */
const findDecisions = ({extras}: ShipmentChoices, serviceId: number, at: Place): Decisions => {
  const serviceDecisions = extras?.[serviceId];
  const ownDecisions = serviceDecisions?.[at.variant]?.[at.place];
  if (ownDecisions) {
    return ownDecisions;
  }
  const otherDecisions = getOtherChoices(serviceDecisions, at);
  const decidedIds = otherDecisions.flatMap(decisions => Object.keys(decisions));
  const isFirstShipment = at.place === 0;
  const isSelected = (id: string) =>
    isFirstShipment && otherDecisions.some(decisions => decisions[id]);
  return Object.fromEntries(decidedIds.map(id => [id, isSelected(id)]));
};

/**
 * Returns the ids of the selected and preselected services. The user's own selection comes first,
 * because `chooseServices` keeps only the first service of a group.
 */
const getSelectedIds = (offered: ShipmentExtraService[], decisions: Decisions): string[] =>
  [
    ...offered.filter(({id}) => decisions[id]),
    ...offered.filter(({id, is_preselected}) => decisions[id] === undefined && is_preselected),
  ].map(({id}) => String(id));

/** Returns the index of the selected variant: 0 for a single shipment, 1 for a split order. */
export const getChosenVariant = (offer: DeliveryOffer, {variant = -1}: ShipmentChoices): number =>
  offer.variants[variant] ? variant : getDefaultVariant(offer);

/**
 * Returns the user's choices for each shipment of a delivery service, as input for `planDelivery`.
 */
export const getShipmentPreferences = (
  offer: DeliveryOffer,
  serviceId: number,
  choices: ShipmentChoices,
): OrderDeliveryDate[] => {
  const variant = getChosenVariant(offer, choices);
  return (offer.variants[variant] ?? []).map((shipment, place) => {
    const {type, stock_id} = shipment;
    const decisions = findDecisions(choices, serviceId, {variant, place});
    return {
      type,
      stock_id,
      ...findDay(choices, {variant, place}),
      ...(offer.services && {
        extra_services: getSelectedIds(getOfferedServices(offer, shipment), decisions),
      }),
    };
  });
};

export const chooseDay = (
  choices: ShipmentChoices,
  at: Place,
  day: ChosenDay,
): ShipmentChoices => ({...choices, days: setAt(choices.days, at, day)});

/**
 * Selects or deselects an extra service. This can deselect other services, too: those of the same
 * group, and those that the new selection doesn't allow.
 */
export const toggleExtra = (
  choices: ShipmentChoices,
  {serviceId, ...at}: Place & {serviceId: number},
  {
    offered,
    chosen,
    pressed,
  }: {
    offered: ShipmentExtraService[];
    /** Selected services before the press. */
    chosen: string[];
    pressed: ShipmentExtraService;
  },
): ShipmentChoices => {
  const chosenAfterPress = chooseServices(offered, toggleService(offered, chosen, pressed));
  const changedIds = offered
    .map(({id}) => String(id))
    .filter(id => chosenAfterPress.includes(id) !== chosen.includes(id));
  // Keep the earlier decisions, and add one for each service that the press has changed.
  const decisions = {
    ...findDecisions(choices, serviceId, at),
    ...Object.fromEntries(changedIds.map(id => [id, chosenAfterPress.includes(id)])),
  };
  const {extras = {}} = choices;
  return {...choices, extras: {...extras, [serviceId]: setAt(extras[serviceId], at, decisions)}};
};
