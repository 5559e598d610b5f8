import type {IssueReport, IssueReportForm, UserPhone, UserRecord} from 'App/api/records/user';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {FormCallbacks} from './formCallbacks';
import {failQuery, finishQuery, type Query, startQuery} from './query';
import {resetOnSignOut, type SignOut} from './signOut';

/** Personal data that isn't part of the user's record in the `user` slice. */
type PersonalDataState = {
  /** Additional phone numbers. The query key is the user's id. */
  phones: Query<UserPhone[]>;
  /** Message to the shop that the user has written but not sent successfully. */
  reportDraft?: IssueReportForm;
};

const INITIAL_STATE: PersonalDataState = {phones: {}};

export const personalDataActions = createActions({
  /** Saves only these fields of the user's record. */
  changeUserRequest: (fields: {data: Partial<UserRecord>} & FormCallbacks<void>) => fields,
  changeProfilePhotoRequest: (fields: {photoUri: string} & FormCallbacks<void>) => fields,
  deleteProfilePhotoRequest: (reply: FormCallbacks<void>) => reply,
  removeUserRequest: (fields: {comment: string} & FormCallbacks<void>) => fields,
  sendIssueReportRequest: (fields: {issue: IssueReport} & FormCallbacks<void>) => fields,
  sendIssueReportSuccess: (issue: IssueReport) => ({issue}),
  saveReportDraft: (draft: IssueReportForm) => ({draft}),

  requestUserAdditionalPhones: (userId: number) => ({userId}),
  userAdditionalPhonesSuccess: (phones: UserPhone[]) => ({phones}),
  userAdditionalPhonesFailure: () => undefined,
  /** Calls `onSuccess` with the phone's id. A new phone gets its id from the server. */
  changeAdditionalPhonesRequest: (fields: {phone: UserPhone} & FormCallbacks<number | undefined>) =>
    fields,
  changeAdditionalPhonesSuccess: (phones: UserPhone[]) => ({phones}),
  requestDeleteUserAdditionalPhone: (fields: {phoneId: number} & FormCallbacks<void>) => fields,
});

const setPhones = (state: PersonalDataState, phones: UserPhone[]): PersonalDataState => ({
  ...state,
  phones: {...state.phones, data: phones},
});

export const reducer = createReducer<
  PersonalDataState,
  ActionsOf<typeof personalDataActions> | SignOut
>(INITIAL_STATE, {
  ...resetOnSignOut(INITIAL_STATE),
  REQUEST_USER_ADDITIONAL_PHONES: (state, {userId}) => ({
    ...state,
    phones: startQuery(state.phones, String(userId)),
  }),
  USER_ADDITIONAL_PHONES_SUCCESS: (state, {phones}) => ({
    ...state,
    phones: finishQuery(state.phones, phones),
  }),
  USER_ADDITIONAL_PHONES_FAILURE: state => ({...state, phones: failQuery(state.phones)}),
  CHANGE_ADDITIONAL_PHONES_SUCCESS: (state, {phones}) => setPhones(state, phones),
  SAVE_REPORT_DRAFT: (state, {draft}) => ({...state, reportDraft: draft}),
  // Keep the draft if the user has written another message in the meantime.
  SEND_ISSUE_REPORT_SUCCESS: (state, {issue}) =>
    issue.message === state.reportDraft?.message ? {...state, reportDraft: undefined} : state,
});
