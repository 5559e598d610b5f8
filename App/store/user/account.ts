/*
 * Declares the requests with which a user edits the account, and keeps the stored user in step for
 * two of the actions. Most actions only carry their fields and reply. The two handlers patch the
 * user through `changeUser`.
 */
import type {IssueReport, UserPhone, UserRecord} from 'App/api/records/user';
import {createActions} from 'App/store/actions';
import type {FormReply} from 'App/store/formReply';
import {changeUser, type UserHandlers} from './state';

/** What a user changes of the account. The answers arrive by `updateUserData`. */
export const accountActions = createActions({
  changeUserRequest: (
    fields: {
      data: Partial<UserRecord>;
      /** A picture of the device. */
      photoUri?: string;
    } & FormReply<void>,
  ) => fields,
  deleteProfilePhotoRequest: (reply: FormReply<void> = {}) => reply,
  // Without `immature`, the user counts as an adult.
  setIsMatureRequest: (userId: number, immature?: boolean) => ({userId, immature}),
  removeUserRequest: (fields: {comment: string} & FormReply<void>) => fields,
  sendIssueReportRequest: (fields: {issue: IssueReport} & FormReply<void>) => fields,

  requestUserAdditionalPhones: (reply: FormReply<void> = {}) => reply,
  /** A refused phone has its error under its place in the list. */
  changeAdditionalPhonesRequest: (fields: {phones: UserPhone[]} & FormReply<void>) => fields,
  // Changes no state here. The phone leaves the list only with the success action below.
  requestDeleteUserAdditionalPhone: (fields: {phoneId: number} & FormReply<void>) => fields,
  requestDeleteUserAdditionalPhoneSuccess: (phoneId: number) => ({phoneId}),
});

export const accountHandlers: UserHandlers<typeof accountActions> = {
  // Reacts to the request itself, so the new value applies before any answer.
  SET_IS_MATURE_REQUEST: (state, {immature}) => changeUser(state, {is_mature: immature ? 0 : 1}),
  REQUEST_DELETE_USER_ADDITIONAL_PHONE_SUCCESS: (state, {phoneId}) =>
    changeUser(state, {
      additionalPhones: state.user?.additionalPhones?.filter(({id}) => id !== phoneId),
    }),
};
