import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {getUrlParam} from 'App/helpers/navigation/links';
import {
  getFormErrors,
  getRequiredCaptcha,
  isClientError,
  isOutcomeUnknown,
} from 'App/helpers/server/errors';
import {stuffActions} from 'App/store/stuff';
import {selectUserID, userActions} from 'App/store/user';
import {call, put, select} from 'typed-redux-saga';
import {enter} from './session';

/** Requests an e-mail or a text message for a user who has forgotten their password. */
export function* resetPassword(
  api: Api,
  {entity, captcha, onSuccess, onFailure}: ReturnType<typeof userActions.passwordResetRequest>,
) {
  const response = yield* call(api.requestPasswordReset, entity.trim(), captcha);
  if (response.ok) {
    onSuccess?.(response.data?.type === 'email' ? 'email' : 'phone');
  } else {
    onFailure?.(getFormErrors(response), getRequiredCaptcha(response));
  }
}

/**
 * Sets a new password with the link from an e-mail, which also signs the user in. With
 * `isFirstRequest`, the password is empty: the caller only checks whether the errors say that the
 * link has expired.
 */
export function* setResetPassword(
  api: Api,
  {
    password,
    passwordConfirm,
    link,
    isFirstRequest,
    onSuccess,
    onFailure,
  }: ReturnType<typeof userActions.setResetPasswordRequest>,
) {
  const token = getUrlParam(link, 'token=');
  const response = yield* call(api.setResetPassword, password, passwordConfirm, token);
  // If the response was lost, don't send the password again, because the link works only once.
  // Instead, check whether the user is signed in now, which means that the password was set. With
  // `isFirstRequest`, no password was sent, so there is nothing to check.
  const isPerhapsSet = response.ok || (isOutcomeUnknown(response) && !isFirstRequest);
  if (isPerhapsSet && (yield* enter())) {
    onSuccess?.();
  } else {
    onFailure?.(response.ok ? {} : getFormErrors(response));
  }
}

type PasswordChange = ReturnType<typeof userActions.passwordChangeRequest>;

function* sendPasswords(
  api: Api,
  userId: number,
  {oldPassword, newPassword, newPasswordConfirm}: PasswordChange,
) {
  const send = (current: string) =>
    call(api.requestPasswordChange, userId, current, newPassword, newPasswordConfirm);
  const response = yield* send(oldPassword);
  if (response.ok || isClientError(response) || !newPassword) {
    return response;
  }
  // The server may have changed the password although the response was lost. To find out, send the
  // request again with the new password as the current one.
  const repeated = yield* send(newPassword);
  return repeated.ok ? repeated : response;
}

export function* changePassword(api: Api, action: PasswordChange) {
  const userId = yield* select(selectUserID);
  const response = userId ? yield* sendPasswords(api, userId, action) : undefined;
  if (response?.ok) {
    yield* put(userActions.updateUserData(response.data ?? {}));
    action.onSuccess?.();
    yield* put(
      stuffActions.showToastMessage({
        toastType: Constants.toastType.success,
        text: 'Пароль изменен',
      }),
    );
  } else {
    action.onFailure?.(getFormErrors(response));
  }
}
