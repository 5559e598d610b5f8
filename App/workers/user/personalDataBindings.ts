import {counterpartyActions} from 'App/store/counterparties';
import {personalDataActions} from 'App/store/personalData';
import {
  cancelOnSignOut,
  latest,
  lazyWorkers,
  sequential,
  submitted,
  withFormCallbacks,
} from 'App/workers/bindings';

const personalData = lazyWorkers(() => import('./personalData'));
const counterparties = lazyWorkers(() => import('./counterparties'));

export const personalDataBindings = [
  cancelOnSignOut(
    submitted(personalDataActions.changeUserRequest, personalData('changeUser')),
    submitted(personalDataActions.changeProfilePhotoRequest, personalData('changeProfilePhoto')),
    submitted(personalDataActions.deleteProfilePhotoRequest, personalData('deleteProfilePhoto')),
    submitted(personalDataActions.removeUserRequest, personalData('removeUser')),
    latest(
      personalDataActions.requestUserAdditionalPhones,
      personalData('getAdditionalPhones', personalDataActions.userAdditionalPhonesFailure),
    ),
    // Change and delete phones one after another, because each change needs the list that the
    // previous change has saved.
    sequential(
      [
        personalDataActions.changeAdditionalPhonesRequest,
        withFormCallbacks(personalData('changeAdditionalPhones')),
      ],
      [
        personalDataActions.requestDeleteUserAdditionalPhone,
        withFormCallbacks(personalData('deleteAdditionalPhone')),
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
  submitted(personalDataActions.sendIssueReportRequest, personalData('sendIssueReport')),
];
