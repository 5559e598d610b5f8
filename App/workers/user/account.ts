import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import type {UserPhone} from 'App/api/records/user';
import {toRecords} from 'App/helpers/server/answers';
import {type FieldErrors, getFormErrors, toMessage} from 'App/helpers/server/errors';
import {selectUserID, userActions} from 'App/store/user';
import {call, put, select} from 'typed-redux-saga';

/** Saves what a user changed of the personal data, then the new photo. What is saved shows, whatever follows. */
export function* changeUser(
  api: Api,
  {data, photoUri, onSuccess, onFailure}: ReturnType<typeof userActions.changeUserRequest>,
) {
  const userId = yield* select(selectUserID);
  if (!userId) {
    return;
  }
  const response = yield* call(api.changeUserRequest, userId, data);
  if (!response.ok) {
    onFailure?.(getFormErrors(response));
    return;
  }
  yield* put(userActions.updateUserData(response.data ?? {}));
  if (photoUri) {
    const photo = yield* call(api.changeUserPhoto, userId, photoUri);
    if (!photo.ok) {
      onFailure?.(getFormErrors(photo));
      return;
    }
    yield* put(userActions.updateUserData(photo.data ?? {}));
    yield* put(userActions.profileDataRequest());
  }
  onSuccess?.();
}

export function* deleteProfilePhoto(
  api: Api,
  {onSuccess, onFailure}: ReturnType<typeof userActions.deleteProfilePhotoRequest>,
) {
  const userId = yield* select(selectUserID);
  const response = userId ? yield* call(api.deleteUserPhoto, userId) : undefined;
  if (response?.ok) {
    yield* put(userActions.updateUserData({photo_url: ''}));
    onSuccess?.();
  } else {
    onFailure?.(getFormErrors(response));
  }
}

export function* getAdditionalPhones(
  api: Api,
  {onSuccess, onFailure}: ReturnType<typeof userActions.requestUserAdditionalPhones>,
) {
  const response = yield* call(api.getUserAdditionalPhones);
  if (response.ok) {
    yield* put(userActions.updateUserData({additionalPhones: response.data?.items ?? []}));
    onSuccess?.();
  } else {
    onFailure?.(getFormErrors(response));
  }
}

export function* changeAdditionalPhones(
  api: Api,
  {phones, onSuccess, onFailure}: ReturnType<typeof userActions.changeAdditionalPhonesRequest>,
) {
  const response = yield* call(api.changeAdditionalPhones, phones);
  if (!response.ok) {
    onFailure?.(getFormErrors(response));
    return;
  }
  // Some answer with no list of them: they are saved all the same.
  const saved = (toRecords(response.data) as UserPhone[] | undefined) ?? phones;
  const errors: FieldErrors = Object.fromEntries(
    saved
      .map(({errors: refusal}, index) => [index, toMessage(refusal)])
      .filter(([, message]) => message),
  );
  if (Object.keys(errors).length) {
    onFailure?.(errors);
  } else {
    yield* put(userActions.updateUserData({additionalPhones: saved}));
    onSuccess?.();
  }
}

export function* deleteAdditionalPhone(
  api: Api,
  {phoneId, onSuccess, onFailure}: ReturnType<typeof userActions.requestDeleteUserAdditionalPhone>,
) {
  const response = yield* call(api.deleteAdditionalPhone, phoneId);
  if (response.ok) {
    yield* put(userActions.requestDeleteUserAdditionalPhoneSuccess(phoneId));
    onSuccess?.();
  } else {
    onFailure?.(getFormErrors(response));
  }
}

const NOT_REMOVED = 'Не удалось удалить аккаунт. Обновите страницу и попробуйте еще раз.';

/** Deletes the account. Who has no session any more has none to lose. */
export function* removeUser(
  api: Api,
  {comment, onSuccess, onFailure}: ReturnType<typeof userActions.removeUserRequest>,
) {
  const userId = yield* select(selectUserID);
  const response = userId ? yield* call(api.removeUser, userId, comment) : undefined;
  if (response?.ok || response?.status === 401) {
    onSuccess?.();
    IvuAnalytics.logoutDeleteProfile();
    yield* put(userActions.logout(false, true));
  } else {
    onFailure?.(getFormErrors(response, NOT_REMOVED));
  }
}

export function* sendIssueReport(
  api: Api,
  {issue, onSuccess, onFailure}: ReturnType<typeof userActions.sendIssueReportRequest>,
) {
  const response = yield* call(api.sendIssueReport, issue);
  if (response.ok) {
    onSuccess?.();
  } else {
    onFailure?.(getFormErrors(response));
  }
}
