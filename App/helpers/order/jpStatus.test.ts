/*
 * Checks the label, the status text and the coloured properties that `getJPStatus` derives from a
 * request. The cases combine the request's status with the ids included in the organiser's order.
 */
import {Colors} from 'App/theme/Colors';
import {getJPStatus} from './jpStatus';

/**
 * The id is always 1, so the list [1] includes the request and [2] doesn't. The default date
 * replaces only undefined: passing null really leaves the request without a date.
 */
const request = (status: number, reserved_at: string | null = '2020-05-14 22:00:00+05') => ({
  id: 1,
  jp_order: {jp_order_status_id: status, reserved_at},
  jp_order_status: {name: 'Отклонена'},
});
const reserve = 'Резерв до 14 мая 2020 г.';
/**
 * The entry without a text is still expected in the list if an included request isn't confirmed.
 */
const confirmed = {statusColor: Colors.lightBlue, property: 'Подтверждена'};
const inOrder = {statusColor: Colors.teal, property: 'В заказе'};

test.each([
  [
    "included in the organiser's order and confirmed",
    request(8),
    [1],
    true,
    reserve,
    [inOrder, confirmed],
  ],
  [
    "included in the organiser's order, but not confirmed",
    request(7),
    [1],
    true,
    reserve,
    [inOrder, {...confirmed, property: undefined}],
  ],
  ['new', request(1), [], true, 'Формирование резерва', undefined],
  ['reserved', request(7), [2], true, reserve, undefined],
  ['confirmed', request(8), undefined, true, reserve, [confirmed]],
  ['reserved without a date', request(7, null), undefined, true, 'Отклонена', undefined],
  [
    'rejected',
    request(2),
    undefined,
    false,
    'Отклонена',
    [{statusColor: Colors.greySea, property: 'Отклонена'}],
  ],
])(
  "shows the status of a participant's order in a joint purchase if it is %s",
  (_, jpRequest, ids, showLabel, statusName, properties) => {
    // `toEqual` treats a missing `properties` like an undefined one, so cases without properties
    // expect undefined.
    expect(getJPStatus(jpRequest, ids)).toEqual({showLabel, statusName, properties});
  },
);
