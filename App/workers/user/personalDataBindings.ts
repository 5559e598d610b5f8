import {counterpartyActions} from 'App/store/counterparties';
import {personalDataActions} from 'App/store/personalData';
import {inTurn, latest, loaded, ofUser, replying, submitted} from 'App/workers/bindings';

const account = loaded(() => import('./account'));
const counterparties = loaded(() => import('./counterparties'));

export const personalDataBindings = [
  ofUser(
    submitted(personalDataActions.changeUserRequest, account('changeUser')),
    submitted(personalDataActions.changeProfilePhotoRequest, account('changeProfilePhoto')),
    submitted(personalDataActions.deleteProfilePhotoRequest, account('deleteProfilePhoto')),
    submitted(personalDataActions.removeUserRequest, account('removeUser')),
    latest(
      personalDataActions.requestUserAdditionalPhones,
      account('getAdditionalPhones', personalDataActions.userAdditionalPhonesFailure),
    ),
    // Each of them sends, or changes, the list that the one before has left.
    inTurn(
      [
        personalDataActions.changeAdditionalPhonesRequest,
        replying(account('changeAdditionalPhones')),
      ],
      [
        personalDataActions.requestDeleteUserAdditionalPhone,
        replying(account('deleteAdditionalPhone')),
      ],
    ),

    latest(
      counterpartyActions.getCounterpartiesListRequest,
      counterparties('getCounterpartiesList', counterpartyActions.getCounterpartiesListFailure),
    ),
    latest(
      counterpartyActions.getCounterPartyRequest,
      counterparties('getCounterParty', counterpartyActions.getCounterPartyFailure),
    ),
    submitted(counterpartyActions.addCounterpartyRequest, counterparties('addCounterparty')),
    submitted(counterpartyActions.deleteCounterpartyRequest, counterparties('deleteCounterparty')),
    submitted(counterpartyActions.reconciliationRequest, counterparties('requestReconciliation')),
  ),
  submitted(personalDataActions.sendIssueReportRequest, account('sendIssueReport')),
];
