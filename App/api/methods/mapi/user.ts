import type {
  Counterparty,
  CounterpartyList,
  ManagedCounterparty,
  UserRecord,
} from 'App/api/records/user';
import {del, get, path, post, put} from 'App/api/request';
import {nexoTypes} from 'App/config/AppConfig';

const {usersV1, counterpartyV1} = nexoTypes;

export const mapiUserMethods = {
  getCurrentUser: () => get<Pick<UserRecord, 'isWholesalePricePriority'>>(`${usersV1}/current`),

  checkSberCreditLimit: (token: string) =>
    post<{success?: boolean; limit?: number}>(`${usersV1}/credit-limit-widget-view/`, {token}),

  getCounterpartiesList: () =>
    get<CounterpartyList<ManagedCounterparty>>(`${counterpartyV1}/list/all`),

  getActiveCounterparty: () => get<CounterpartyList>(`${counterpartyV1}/list`),

  addCounterparty: (inn: string, name?: string) =>
    post<ManagedCounterparty>(`${counterpartyV1}/add`, {inn, name}),

  deleteCounterparty: (counterpartyId: number) => del(counterpartyV1 + path`/${counterpartyId}`),

  setUserActiveCounterparty: (confirmedUserId: number, counterpartyId: number) =>
    put<Counterparty>(`${counterpartyV1}/set-active`, {confirmedUserId, id: counterpartyId}),
};
