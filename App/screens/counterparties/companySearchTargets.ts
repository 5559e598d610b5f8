import type {LegalEntitySuggestion} from 'App/api/records/address';
import {Constants} from 'App/config/Constants';
import {getSelectedCityId} from 'App/store/location';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import type {RootState} from 'App/store/rootReducer';
import type {UnknownAction} from 'redux';

type CompanyUse = {
  /** Takes over what the register knows. */
  choose: (company: LegalEntitySuggestion, state: RootState) => UnknownAction;
  /** Nothing but the name is known: the rest is typed. */
  write: (name: string, state: RootState) => UnknownAction;
};

const {legalEntity, business} = Constants.personTypes;

/** What companies are looked for, and where the chosen one is written. */
export const COMPANY_SEARCH_TARGETS = {
  order: {
    choose: (company, state) => {
      const {inn, taxation_system} = orderSelector(state).legalEntity ?? {};
      return orderDraftActions.updateOrderData({
        legalEntity: {
          // How one company is taxed says nothing of the next.
          ...(inn === company.inn && {taxation_system}),
          ...company,
          settlement_id: getSelectedCityId(state),
        },
        person_type: company.type === legalEntity.type ? legalEntity.id : business.id,
      });
    },
    write: (name, state) =>
      orderDraftActions.updateOrderData({
        legalEntity: {name, settlement_id: getSelectedCityId(state)},
      }),
  },
} satisfies Record<string, CompanyUse>;
