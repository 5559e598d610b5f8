import type {ShipmentExtraService} from 'App/api/records/delivery';
import type {OrderDeliveryDate} from 'App/api/records/order';
import {sortBy} from 'es-toolkit/array/sortBy';
import {mapValues} from 'es-toolkit/object/mapValues';
import {
  chooseServices,
  type DeliveryOffer,
  getDefaultVariant,
  getOfferedServices,
  toggleService,
} from './deliveryPlan';

/** A day, with its hours if they were chosen, too. */
export type ChosenDay = Pick<OrderDeliveryDate, 'dates' | 'times' | 'cost'>;

/** Extra services by their id: wanted, or declined. */
type Decisions = Record<string, boolean>;

/** By the variant, in one piece (0) or split (1), and the shipment's place in it. */
type ByShipment<Choice> = Record<number, Record<number, Choice>>;

/** What the buyer has decided about the shipments of his order. Whatever isn't here is proposed anew each time. */
export type ShipmentChoices = {
  variant?: number;
  days?: ByShipment<ChosenDay>;
  /** By the service that delivers: what one company adds isn't ordered from the next. */
  extras?: Record<number, ByShipment<Decisions>>;
};

type Place = {variant: number; place: number};

const setAt = <Choice>(
  choices: ByShipment<Choice> = {},
  {variant, place}: Place,
  choice: Choice,
): ByShipment<Choice> => ({
  ...choices,
  [variant]: {...choices[variant], [place]: choice},
});

const getOthers = <Choice>(choices: ByShipment<Choice> = {}, {variant}: Place): Choice[] =>
  Object.values(choices[1 - variant] ?? {});

/** A day chosen for the other variant holds here, too, until this one has its own. Its hours may cost something: they are taken once. */
const findDay = ({days}: ShipmentChoices, at: Place): ChosenDay | undefined => {
  const [other] = getOthers(days, at);
  return days?.[at.variant]?.[at.place] ?? (at.place ? other && {dates: other.dates} : other);
};

/** So it is with services: what was declined stays declined for each shipment, what was wanted comes once. */
const findDecisions = ({extras}: ShipmentChoices, serviceId: number, at: Place): Decisions => {
  const known = extras?.[serviceId];
  const entries = getOthers(known, at).flatMap(Object.entries<boolean>);
  const others = Object.fromEntries(sortBy(entries, [([, isWanted]) => isWanted]));
  return known?.[at.variant]?.[at.place] ?? (at.place ? mapValues(others, () => false) : others);
};

const getWanted = (offered: ShipmentExtraService[], decisions: Decisions): string[] =>
  [
    ...offered.filter(({id}) => decisions[id]),
    ...offered.filter(({id, is_preselected}) => decisions[id] === undefined && is_preselected),
  ].map(({id}) => String(id));

/** Whether the order comes in one piece (0) or split (1). */
export const getChosenVariant = (offer: DeliveryOffer, {variant = -1}: ShipmentChoices): number =>
  offer.variants[variant] ? variant : getDefaultVariant(offer);

/** For `planDelivery`: what the buyer wants of each shipment that a service offers. */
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
        extra_services: getWanted(getOfferedServices(offer, shipment), decisions),
      }),
    };
  });
};

export const chooseDay = (
  choices: ShipmentChoices,
  at: Place,
  day: ChosenDay,
): ShipmentChoices => ({...choices, days: setAt(choices.days, at, day)});

/** Decides what a press on an extra service changes: its rivals go, and so does what can't be without it. */
export const toggleExtra = (
  choices: ShipmentChoices,
  {serviceId, ...at}: Place & {serviceId: number},
  {
    offered,
    chosen,
    pressed,
  }: {
    offered: ShipmentExtraService[];
    /** As they are before the press. */
    chosen: string[];
    pressed: ShipmentExtraService;
  },
): ShipmentChoices => {
  const after = chooseServices(offered, toggleService(offered, chosen, pressed));
  const changed = offered
    .map(({id}) => String(id))
    .filter(id => after.includes(id) !== chosen.includes(id));
  const decisions = {
    ...findDecisions(choices, serviceId, at),
    ...Object.fromEntries(changed.map(id => [id, after.includes(id)])),
  };
  const {extras = {}} = choices;
  return {...choices, extras: {...extras, [serviceId]: setAt(extras[serviceId], at, decisions)}};
};
