import type {IssueReport, UserPhone, UserRecord} from 'App/api/records/user';
import {createActions} from 'App/store/actions';
import {
  changeUser,
  failed,
  started,
  succeeded,
  type UserErrors,
  type UserHandlers,
  withoutErrors,
} from './state';

export const accountActions = createActions({
  changeUserRequest: (data: Partial<UserRecord>, photoUri?: string) => ({data, photoUri}),
  changeUserSuccess: (data: Partial<UserRecord>) => ({data}),
  changeUserFailure: (errors: UserErrors) => ({errors}),
  deleteProfilePhotoRequest: () => undefined,
  deleteProfilePhotoSuccess: () => undefined,
  deleteProfilePhotoFailure: (errors: UserErrors) => ({errors}),
  setIsMatureRequest: (userId: number, immature?: boolean) => ({userId, immature}),
  removeUserRequest: (comment: string) => ({comment}),
  removeUserSuccess: () => undefined,
  removeUserFailure: (errors: UserErrors) => ({errors}),
  clearErrorsRemoveUser: () => undefined,
  sendIssueReportRequest: (issue: IssueReport) => ({issue}),
  sendIssueReportSuccess: () => undefined,
  sendIssueReportFailure: (errors: UserErrors) => ({errors}),
  clearIssueReportErrors: () => undefined,

  requestUserAdditionalPhones: () => undefined,
  requestUserAdditionalPhonesSuccess: (data: UserPhone[]) => ({data}),
  requestUserAdditionalPhonesFailed: (errors: UserErrors) => ({errors}),
  requestDeleteUserAdditionalPhone: (phoneId: number) => ({phoneId}),
  requestDeleteUserAdditionalPhoneSuccess: (phoneId: number) => ({phoneId}),
  requestDeleteUserAdditionalPhoneFailed: (errors: UserErrors) => ({errors}),
  changeAdditionalPhonesRequest: (phones: UserPhone[], onSuccess?: () => void) => ({
    phones,
    onSuccess,
  }),
  changeAdditionalPhonesSuccess: (phones: UserPhone[]) => ({phones}),
  changeAdditionalPhonesFailure: (errors: UserErrors) => ({errors}),
});

export const accountHandlers: UserHandlers<typeof accountActions> = {
  CHANGE_USER_REQUEST: started,
  CHANGE_USER_SUCCESS: (state, {data}) => changeUser(succeeded(state), data),
  CHANGE_USER_FAILURE: failed,
  DELETE_PROFILE_PHOTO_REQUEST: started,
  DELETE_PROFILE_PHOTO_SUCCESS: state => changeUser(succeeded(state), {photo_url: ''}),
  DELETE_PROFILE_PHOTO_FAILURE: failed,
  SET_IS_MATURE_REQUEST: (state, {immature}) => changeUser(state, {is_mature: immature ? 0 : 1}),
  REMOVE_USER_REQUEST: state => ({...state, fetchingRemoveUser: true, errorsRemoveUser: null}),
  REMOVE_USER_SUCCESS: state => ({...state, fetchingRemoveUser: false, errorsRemoveUser: null}),
  REMOVE_USER_FAILURE: (state, {errors}) => ({
    ...state,
    fetchingRemoveUser: false,
    errorsRemoveUser: errors,
  }),
  CLEAR_ERRORS_REMOVE_USER: state => ({...state, errorsRemoveUser: null}),
  SEND_ISSUE_REPORT_REQUEST: state => ({...state, issueScreenFetching: true}),
  SEND_ISSUE_REPORT_SUCCESS: state => ({...state, issueScreenFetching: false, errors: null}),
  SEND_ISSUE_REPORT_FAILURE: (state, {errors}) => ({...state, issueScreenFetching: false, errors}),
  CLEAR_ISSUE_REPORT_ERRORS: withoutErrors,

  REQUEST_USER_ADDITIONAL_PHONES: state => ({...state, fetching: true}),
  REQUEST_USER_ADDITIONAL_PHONES_SUCCESS: (state, {data}) =>
    changeUser(succeeded(state), {additionalPhones: data}),
  REQUEST_USER_ADDITIONAL_PHONES_FAILED: failed,
  REQUEST_DELETE_USER_ADDITIONAL_PHONE_SUCCESS: (state, {phoneId}) =>
    changeUser(succeeded(state), {
      additionalPhones: state.user?.additionalPhones?.filter(({id}) => id !== phoneId),
    }),
  REQUEST_DELETE_USER_ADDITIONAL_PHONE_FAILED: failed,
  CHANGE_ADDITIONAL_PHONES_REQUEST: state => ({
    ...state,
    fetching: true,
    additionalPhonesErrors: null,
  }),
  CHANGE_ADDITIONAL_PHONES_SUCCESS: (state, {phones}) =>
    changeUser({...state, fetching: false}, {additionalPhones: phones}),
  CHANGE_ADDITIONAL_PHONES_FAILURE: (state, {errors}) => ({
    ...state,
    fetching: false,
    additionalPhonesErrors: errors,
  }),
};
