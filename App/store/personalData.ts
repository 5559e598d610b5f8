import type {IssueReport, UserPhone, UserRecord, WrittenReport} from 'App/api/records/user';
import {type ActionsOf, createActions, createReducer} from './actions';
import {type Answer, askFor, failAnswer, storeAnswer} from './answer';
import type {FormReply} from './formReply';
import {forgetUser, type SignOut} from './signOut';

/** What users have told of themselves besides their record, which the `user` slice keeps. */
export type PersonalDataState = {
  /** Further numbers; the question is the user's id. */
  phones: Answer<UserPhone[]>;
  /** What was written to the shop and hasn't arrived. */
  leftReport?: WrittenReport;
};

const INITIAL_STATE: PersonalDataState = {phones: {}};

export const personalDataActions = createActions({
  /** Saves these fields of the user's record and no others. */
  changeUserRequest: (fields: {data: Partial<UserRecord>} & FormReply<void>) => fields,
  changeProfilePhotoRequest: (fields: {photoUri: string} & FormReply<void>) => fields,
  deleteProfilePhotoRequest: (reply: FormReply<void>) => reply,
  removeUserRequest: (fields: {comment: string} & FormReply<void>) => fields,
  sendIssueReportRequest: (fields: {issue: IssueReport} & FormReply<void>) => fields,
  sendIssueReportSuccess: (issue: IssueReport) => ({issue}),
  issueReportLeft: (left: WrittenReport) => ({left}),

  requestUserAdditionalPhones: (userId: number) => ({userId}),
  userAdditionalPhonesSuccess: (phones: UserPhone[]) => ({phones}),
  userAdditionalPhonesFailure: () => undefined,
  /** Answers the phone's id: a new one gets it from the server. */
  changeAdditionalPhonesRequest: (fields: {phone: UserPhone} & FormReply<number | undefined>) =>
    fields,
  changeAdditionalPhonesSuccess: (phones: UserPhone[]) => ({phones}),
  requestDeleteUserAdditionalPhone: (fields: {phoneId: number} & FormReply<void>) => fields,
});

const setPhones = (state: PersonalDataState, phones: UserPhone[]): PersonalDataState => ({
  ...state,
  phones: {...state.phones, data: phones},
});

export const reducer = createReducer<
  PersonalDataState,
  ActionsOf<typeof personalDataActions> | SignOut
>(INITIAL_STATE, {
  ...forgetUser(INITIAL_STATE),
  REQUEST_USER_ADDITIONAL_PHONES: (state, {userId}) => ({
    ...state,
    phones: askFor(state.phones, String(userId)),
  }),
  USER_ADDITIONAL_PHONES_SUCCESS: (state, {phones}) => ({
    ...state,
    phones: storeAnswer(state.phones, phones),
  }),
  USER_ADDITIONAL_PHONES_FAILURE: state => ({...state, phones: failAnswer(state.phones)}),
  CHANGE_ADDITIONAL_PHONES_SUCCESS: (state, {phones}) => setPhones(state, phones),
  ISSUE_REPORT_LEFT: (state, {left}) => ({...state, leftReport: left}),
  // Another one may have been written since.
  SEND_ISSUE_REPORT_SUCCESS: (state, {issue}) =>
    issue.message === state.leftReport?.message ? {...state, leftReport: undefined} : state,
});
