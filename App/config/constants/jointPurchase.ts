const jpRequestStatus = {
  transferredToOrg: 1,
  declineOrg: 2,
  overByOrg: 4,
  declineProvider: 5,
  reservedByProvider: 7,
  confirmedByOrg: 8,
  declineParticipant: 9,
} as const;

export const jointPurchase = {
  jpTypes: {participant: 1, organizer: 2, other: 3},
  JPStatus: {open: 1, close: 2},
  jpRequestStatus,
  declineJPStatus: {byOrganizer: 2, bySupplier: 9},
  jpRequestTabs: {
    all: {label: 'Все заявки', status: Object.values(jpRequestStatus), option: 0},
    unconfirmed: {
      label: 'Нерассмотренные',
      status: [jpRequestStatus.transferredToOrg, jpRequestStatus.reservedByProvider],
      option: 1,
    },
    confirmed: {label: 'Подтвержденные', status: [jpRequestStatus.confirmedByOrg], option: 2},
    declined: {
      label: 'Отклоненные',
      status: [
        jpRequestStatus.declineOrg,
        jpRequestStatus.overByOrg,
        jpRequestStatus.declineProvider,
        jpRequestStatus.declineParticipant,
      ],
      option: 3,
    },
  },
  sortLists: {
    jp: [
      {label: 'Сначала новые', option: 0, type: '-created_at'},
      {label: 'Сначала старые', option: 1, type: 'created_at'},
      {label: 'По возрастанию суммы', option: 2, type: 'subtotal'},
      {label: 'По убыванию суммы', option: 3, type: '-subtotal'},
      {label: 'По статусу', option: 4, type: 'jp_order_status_id'},
    ],
  },
} as const;
