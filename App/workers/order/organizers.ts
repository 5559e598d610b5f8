import type {Api} from 'App/api/Api';
import type {DeliveryCategory} from 'App/api/records/delivery';
import {reverseDate} from 'App/helpers/dates/dates';
import {toList, withoutNulls} from 'App/helpers/server/coerce';
import {getSelectedCityId} from 'App/store/location';
import {organizerActions} from 'App/store/order/organizers';
import {orderInfoSelector} from 'App/store/order/summary';
import {call, put, select} from 'typed-redux-saga';

type OrganizersResponse = NonNullable<
  Extract<Awaited<ReturnType<Api['jpOrganizer']>>, {ok: true}>['data']
>;

const toCategory = ({_data, organizer_notice}: OrganizersResponse): DeliveryCategory => {
  const {delivery_block: block = {}, min_delivery_date, min_delivery_sum} = _data ?? {};
  return {
    name: block.name,
    description: block.description,
    date: reverseDate(min_delivery_date),
    cost: min_delivery_sum,
    initialCost: min_delivery_sum,
    items: [],
    isJP: true,
    deliveriesIcons: {
      iconPickup: block.icon_pickup ?? '',
      iconAddress: block.icon_address ?? '',
      iconPickupDark: block.icon_pickup_dark ?? '',
      iconAddressDark: block.icon_address_dark ?? '',
    },
    notice: organizer_notice,
    iconUrl: block.iconUrl,
    iconUrlDark: block.iconUrlDark,
  };
};

/** Loads a page of the organisers who can take an order of this sum. */
export function* jpOrganizer(
  api: Api,
  {sum, page, isRemote}: ReturnType<typeof organizerActions.jpOrganizerRequest>,
) {
  const cityId = yield* select(getSelectedCityId);
  const response = cityId ? yield* call(api.jpOrganizer, cityId, sum, page, isRemote) : undefined;
  // Check this only now, because the order may have become empty during the request.
  const isEmptyOrder = (yield* select(orderInfoSelector)).sum === 0;
  if (!response?.ok || !response.data || isEmptyOrder) {
    yield* put(organizerActions.jpOrganizerFailure());
    return;
  }
  const data = withoutNulls(response.data);
  const items = toList(data.items);
  yield* put(
    organizerActions.jpOrganizerSuccess({
      items,
      meta: data._meta,
      delivery: items.length ? toCategory(data) : undefined,
    }),
  );
}
