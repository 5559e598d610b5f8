import type {LegalEntitySuggestion} from 'App/api/records/address';
import {Constants} from 'App/config/Constants';
import {getSelectedCityId} from 'App/store/location';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import type {RootState} from 'App/store/rootReducer';
import type {UnknownAction} from 'redux';

type CompanyUse = {
  /** Stores a company that was found in the register. */
  choose: (company: LegalEntitySuggestion, state: RootState) => UnknownAction;
  /** Stores only a name. The user types the other data. */
  write: (name: string, state: RootState) => UnknownAction;
};

const {legalEntity, business} = Constants.personTypes;

/** Where the company search saves its result, by the `chosenFor` param of its page. */
export const COMPANY_SEARCH_TARGETS = {
  order: {
    choose: (company, state) => {
      const {inn, taxation_system} = orderSelector(state).legalEntity ?? {};
      return orderDraftActions.updateOrderData({
        legalEntity: {
          // Keep the taxation system only if the company stays the same.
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
