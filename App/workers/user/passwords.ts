import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {getUrlParam} from 'App/helpers/navigation/links';
import {getFormErrors, getWantedCaptcha} from 'App/helpers/server/errors';
import {stuffActions} from 'App/store/stuff';
import {selectUserID, userActions} from 'App/store/user';
import {tellUnsent} from 'App/workers/leftForm';
import {call, put, select} from 'typed-redux-saga';
import {enter} from './session';

/** Has a new way in sent to whoever forgot the password. */
export function* resetPassword(
  api: Api,
  {entity, captcha, onSuccess, onFailure}: ReturnType<typeof userActions.passwordResetRequest>,
) {
  const response = yield* call(api.requestPasswordReset, entity.trim(), captcha);
  if (response.ok) {
    onSuccess?.(response.data?.type === 'email' ? 'email' : 'phone');
  } else {
    onFailure?.(getFormErrors(response), getWantedCaptcha(response));
  }
}

/** Sets a new password by the link from a mail, and so signs in. */
export function* setResetPassword(
  api: Api,
  {
    password,
    passwordConfirm,
    link,
    onSuccess,
    onFailure,
  }: ReturnType<typeof userActions.setResetPasswordRequest>,
) {
  const token = getUrlParam(link, 'token=');
  const response = yield* call(api.setResetPassword, password, passwordConfirm, token);
  if (!response.ok) {
    onFailure?.(getFormErrors(response));
  } else if (yield* enter()) {
    onSuccess?.();
  } else {
    onFailure?.({});
  }
}

export function* changePassword(
  api: Api,
  action: ReturnType<typeof userActions.passwordChangeRequest>,
) {
  const {oldPassword, newPassword, newPasswordConfirm, onSuccess, onFailure} = action;
  const userId = yield* select(selectUserID);
  const response = userId
    ? yield* call(api.requestPasswordChange, userId, oldPassword, newPassword, newPasswordConfirm)
    : undefined;
  if (response?.ok) {
    yield* put(userActions.updateUserData(response.data ?? {}));
    onSuccess?.();
    yield* put(
      stuffActions.showToastMessage({
        toastType: Constants.toastType.success,
        text: 'Пароль изменен',
      }),
    );
  } else {
    onFailure?.(getFormErrors(response));
    // Perhaps only the answer was lost.
    const isRefused = !!response?.status;
    yield* tellUnsent(action, isRefused ? 'Пароль не изменён' : 'Неизвестно, изменён ли пароль');
  }
}
