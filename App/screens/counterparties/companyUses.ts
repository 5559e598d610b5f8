import type {LegalEntitySuggestion} from 'App/api/records/address';
import {Constants} from 'App/config/Constants';
import {getSelectedCityId} from 'App/store/location';
import {toPersonType} from 'App/store/order/deliveryChoices';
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
export const COMPANY_USES = {
  order: {
    choose: (company, state) =>
      orderDraftActions.updateOrderData({
        legalEntity: {
          taxation_system: orderSelector(state).legalEntity?.taxation_system,
          ...company,
          settlement_id: getSelectedCityId(state),
        },
        ...toPersonType(state, company.type === legalEntity.type ? legalEntity.id : business.id),
      }),
    write: (name, state) =>
      orderDraftActions.updateOrderData({
        legalEntity: {name, settlement_id: getSelectedCityId(state)},
      }),
  },
} satisfies Record<string, CompanyUse>;
