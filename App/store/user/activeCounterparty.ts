import type {Counterparty, CounterpartyList} from 'App/api/records/user';
import {createActions} from 'App/store/actions';
import {selectPendingMutation} from 'App/store/mutations';
import type {RootState} from 'App/store/rootReducer';
import {createSelector} from 'reselect';
import type {UserHandlers} from './state';

/** Counterparty that the user buys for: themselves or one of their companies. */
export const activeCounterpartyActions = createActions({
  /** `added` is a counterparty that isn't in the list yet. */
  setUserActiveCounterparty: (id: number, added?: Counterparty) => ({id, added}),
  getActiveCounterpartyRequest: () => undefined,
  getActiveCounterpartySuccess: (
    counterparty: Counterparty | undefined,
    data: CounterpartyList,
  ) => ({counterparty, data}),
});

export const activeCounterpartyHandlers: UserHandlers<typeof activeCounterpartyActions> = {
  GET_ACTIVE_COUNTERPARTY_SUCCESS: (state, {counterparty, data}) => {
    const {activeCounterparty: before, allCounterpartiesList, buyerChanges} = state;
    // Don't count the first response after a sign-in as a change of the counterparty.
    const hasChanged = !!allCounterpartiesList && before?.id !== counterparty?.id;
    return {
      ...state,
      activeCounterparty: counterparty,
      allCounterpartiesList: data,
      buyerChanges: hasChanged ? buyerChanges + 1 : buyerChanges,
    };
  },
};

/** Id of the counterparty that the user has chosen, even if the server hasn't confirmed it yet. */
export const selectChosenCounterpartyId = (state: RootState) =>
  selectPendingMutation(state, activeCounterpartyActions.setUserActiveCounterparty, () => true)
    ?.id ?? state.user.activeCounterparty?.id;

const selectAllCounterparties = ({user}: RootState) => user.allCounterpartiesList?.items;

/** All counterparties, with the active one first. */
export const selectCounterpartiesList = createSelector(
  selectAllCounterparties,
  (_state: RootState, activeId?: number) => activeId,
  (items = [], activeId) => [
    ...items.filter(({id}) => id === activeId),
    ...items.filter(({id}) => id !== activeId),
  ],
);
export const selectHasLegalEntity = createSelector(selectAllCounterparties, (items = []) =>
  items.some(({type}) => type !== 'individual'),
);
