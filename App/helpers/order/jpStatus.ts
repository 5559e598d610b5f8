/*
 * Turns a participant's request in a joint purchase into what the screen shows: a status text,
 * whether to show the label, and coloured properties. Being included in the organiser's order is
 * checked first, and only then does the request's own status decide.
 */
import type {JPRequest} from 'App/api/records/jp';
import {Constants} from 'App/config/Constants';
import {formatDate, parseDate} from 'App/helpers/dates/dates';
import type {Maybe} from 'App/helpers/server/coerce';
import {Colors} from 'App/theme/Colors';

export type JPStatus = {
  showLabel: boolean;
  statusName: string;
  properties?: {statusColor: string; property?: string}[];
};

export const getJPStatus = (request: Maybe<JPRequest>, idsInOrder?: Maybe<number[]>): JPStatus => {
  const {transferredToOrg, reservedByProvider, confirmedByOrg} = Constants.jpRequestStatus;
  const status = request?.jp_order?.jp_order_status_id;
  const serverName = request?.jp_order_status?.name ?? '';
  const reservedAt = parseDate(request?.jp_order?.reserved_at);
  // Without a reservation date, the text falls back to the status name from the server.
  const reserveText = reservedAt
    ? `Резерв до ${formatDate(reservedAt, 'D MMMM YYYY [г.]')}`
    : serverName;
  // The entry has a text only if the organiser has confirmed the request. An included request gets
  // the entry in either case.
  const confirmation = {
    statusColor: Colors.lightBlue,
    property: status === confirmedByOrg ? 'Подтверждена' : undefined,
  };

  // This must come before the `switch`: a confirmed request with id 1 and the ids [1] gets both “В
  // заказе” and “Подтверждена”, not just the latter.
  if (request && idsInOrder?.includes(request.id)) {
    const properties = [{statusColor: Colors.teal, property: 'В заказе'}, confirmation];
    return {showLabel: true, statusName: reserveText, properties};
  }
  switch (status) {
    case transferredToOrg:
      return {showLabel: true, statusName: 'Формирование резерва'};
    case reservedByProvider:
      return {showLabel: true, statusName: reserveText};
    case confirmedByOrg:
      return {showLabel: true, statusName: reserveText, properties: [confirmation]};
    // Other statuses come here, and so does a missing request, whose name is then an empty string.
    default:
      return {
        showLabel: false,
        statusName: serverName,
        properties: [{statusColor: Colors.greySea, property: serverName}],
      };
  }
};
