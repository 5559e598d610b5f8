import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {UserPhone, UserRecord} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import {withoutIds} from 'App/helpers/collections';
import {isRecord, toRecords} from 'App/helpers/server/coerce';
import {type FieldErrors, getFormErrors, toMessage} from 'App/helpers/server/errors';
import {getRawPhone} from 'App/helpers/user/phones';
import {deletePickedFile} from 'App/platform/files/cachedFiles';
import {counterpartyActions} from 'App/store/counterparties';
import {personalDataActions} from 'App/store/personalData';
import type {RootState} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {selectUserID, userActions} from 'App/store/user';
import {selectProfileQueryKey} from 'App/store/user/profilePage';
import {restartOnChange} from 'App/workers/mutations';
import {showFailure} from 'App/workers/showFailure';
import {pick} from 'es-toolkit/object/pick';
import {call, put, type SagaGenerator, select} from 'typed-redux-saga';

type PersonalData = typeof personalDataActions;

export function* changeUser(
  api: Api,
  {data, onSuccess, onFailure}: ReturnType<PersonalData['changeUserRequest']>,
) {
  const userId = yield* select(selectUserID);
  const response = userId ? yield* call(api.changeUserRequest, userId, data) : undefined;
  if (response?.ok) {
    // Update only the fields that were sent, because other fields may have pending changes, which
    // this response lacks.
    yield* put(
      userActions.updateUserData({
        ...data,
        ...pick(response.data ?? data, Object.keys(data) as (keyof UserRecord)[]),
      }),
    );
    onSuccess?.();
    if (userId && data.name) {
      // Reload the counterparties, because the user's new name also appears there.
      yield* put(userActions.getActiveCounterpartyRequest());
      yield* put(counterpartyActions.getCounterpartiesListRequest(userId));
    }
  } else {
    onFailure?.(getFormErrors(response));
  }
}

export function* changeProfilePhoto(
  api: Api,
  {photoUri, onSuccess, onFailure}: ReturnType<PersonalData['changeProfilePhotoRequest']>,
) {
  const userId = yield* select(selectUserID);
  const response = userId ? yield* call(api.changeUserPhoto, userId, photoUri) : undefined;
  if (response?.ok) {
    yield* put(userActions.updateUserData(response.data ?? {}));
    onSuccess?.();
    yield* put(userActions.profileDataRequest(yield* select(selectProfileQueryKey)));
  } else {
    onFailure?.(getFormErrors(response));
  }
}

export function* deleteProfilePhoto(
  api: Api,
  {onSuccess, onFailure}: ReturnType<PersonalData['deleteProfilePhotoRequest']>,
) {
  const userId = yield* select(selectUserID);
  const response = userId ? yield* call(api.deleteUserPhoto, userId) : undefined;
  if (response?.ok) {
    yield* put(userActions.updateUserData({photo_url: ''}));
    onSuccess?.();
    yield* put(userActions.profileDataRequest(yield* select(selectProfileQueryKey)));
  } else {
    onFailure?.(getFormErrors(response));
  }
}

export function* getAdditionalPhones(api: Api) {
  const {ok, data} = yield* restartOnChange(
    () => call(api.getUserAdditionalPhones),
    personalDataActions.changeAdditionalPhonesSuccess.type,
  );
  yield* put(
    ok
      ? personalDataActions.userAdditionalPhonesSuccess(data?.items ?? [])
      : personalDataActions.userAdditionalPhonesFailure(),
  );
}

/** Errors are sometimes an object with the phone's fields, and sometimes a plain message. */
const getPhoneError = ({errors}: UserPhone) => toMessage(isRecord(errors) ? errors.value : errors);

/**
 * Returns the phones from the response to a change. If it lacks them, loads the list again, because
 * only the server knows the id of a new phone.
 */
function* readSavedPhones(api: Api, response: ApiResponse) {
  const returnedPhones = toRecords(response.data) as UserPhone[] | undefined;
  if (returnedPhones) {
    return returnedPhones;
  }
  const {ok, data} = yield* call(api.getUserAdditionalPhones);
  return ok ? data?.items : undefined;
}

type SavedPhones =
  {phones: UserPhone[]; errors?: undefined} | {phones?: undefined; errors: FieldErrors};

/** Sends the complete list of phones. Returns the list that the server has saved, or its errors. */
function* savePhones(api: Api, newPhones: UserPhone[]): SagaGenerator<SavedPhones> {
  // The server expects an object with the positions as keys, not an array.
  const response = yield* call(api.changeAdditionalPhones, {...newPhones});
  if (!response.ok) {
    return {errors: getFormErrors(response)};
  }
  const phones = (yield* readSavedPhones(api, response)) ?? newPhones;
  const error = phones.map(getPhoneError).find(Boolean);
  return error ? {errors: {error}} : {phones};
}

export function* changeAdditionalPhones(
  api: Api,
  {phone, onSuccess, onFailure}: ReturnType<PersonalData['changeAdditionalPhonesRequest']>,
) {
  const isNew = phone.id === undefined;
  // The server expects the complete list of phones. Load it first, because other phones may have
  // changed on another device.
  const listResponse = yield* call(api.getUserAdditionalPhones);
  if (!listResponse.ok) {
    onFailure?.(getFormErrors(listResponse));
    return;
  }
  const oldPhones = listResponse.data?.items ?? [];
  const existingPhone =
    isNew && oldPhones.find(({value}) => getRawPhone(value) === getRawPhone(phone.value));
  if (existingPhone) {
    // Don't send the phone, because the server already has it. An earlier attempt may have saved it
    // although the response was lost.
    yield* put(personalDataActions.changeAdditionalPhonesSuccess(oldPhones));
    onSuccess?.(existingPhone.id);
    return;
  }
  const oldIndex = isNew ? -1 : oldPhones.findIndex(({id}) => id === phone.id);
  // Replace the old phone, or add a new one at the end.
  const index = oldIndex < 0 ? oldPhones.length : oldIndex;
  const {phones, errors} = yield* savePhones(api, oldPhones.toSpliced(index, 1, phone));
  if (errors) {
    onFailure?.(errors);
    return;
  }
  yield* put(personalDataActions.changeAdditionalPhonesSuccess(phones));
  onSuccess?.(phones[index]?.id);
}

/**
 * Checks whether the phone was deleted. The response may have been lost, now or in an earlier
 * attempt.
 */
function* isPhoneGone(api: Api, phoneId: number) {
  const {ok, data} = yield* call(api.getUserAdditionalPhones);
  return ok && !data?.items?.some(({id}) => id === phoneId);
}

export function* deleteAdditionalPhone(
  api: Api,
  {phoneId, onSuccess, onFailure}: ReturnType<PersonalData['requestDeleteUserAdditionalPhone']>,
) {
  const response = yield* call(api.deleteAdditionalPhone, phoneId);
  if (response.ok || (yield* isPhoneGone(api, phoneId))) {
    const loadedPhones = yield* select(({personalData}: RootState) => personalData.phones.data);
    // Update the list only if it is loaded. After a new sign-in, it may not have loaded yet.
    if (loadedPhones) {
      yield* put(
        personalDataActions.changeAdditionalPhonesSuccess(withoutIds(loadedPhones, phoneId)),
      );
    }
    onSuccess?.();
  } else {
    onFailure?.(getFormErrors(response));
    yield* showFailure(response, 'Не удалось удалить номер. Попробуйте ещё раз');
  }
}

const NOT_REMOVED = 'Не удалось удалить аккаунт. Обновите страницу и попробуйте еще раз.';

const SESSION_OVER = 'Войдите ещё раз, чтобы удалить профиль';

export function* removeUser(
  api: Api,
  {comment, onSuccess, onFailure}: ReturnType<PersonalData['removeUserRequest']>,
) {
  const userId = yield* select(selectUserID);
  const response = userId ? yield* call(api.removeUser, userId, comment) : undefined;
  if (response?.ok) {
    yield* put(userActions.logout('everywhere'));
    IvuAnalytics.logoutDeleteProfile();
    onSuccess?.();
    yield* put(
      stuffActions.showToastMessage({
        toastType: Constants.toastType.success,
        text: 'Профиль удалён',
      }),
    );
  } else if (response?.status === 401) {
    // The session has ended, so the account wasn't deleted.
    onFailure?.({error: SESSION_OVER});
    yield* put(userActions.logout('lost'));
  } else {
    onFailure?.(getFormErrors(response, NOT_REMOVED));
  }
}

export function* sendIssueReport(
  api: Api,
  {issue, onSuccess, onFailure}: ReturnType<PersonalData['sendIssueReportRequest']>,
) {
  const response = yield* call(api.sendIssueReport, issue);
  if (response.ok) {
    yield* put(personalDataActions.sendIssueReportSuccess(issue));
    onSuccess?.();
    issue.photos?.forEach(deletePickedFile);
    yield* put(
      stuffActions.showToastMessage({
        toastType: Constants.toastType.success,
        text: 'Сообщение отправлено',
      }),
    );
  } else {
    onFailure?.(getFormErrors(response));
  }
}
