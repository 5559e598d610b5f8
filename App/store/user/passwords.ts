import type {Captcha, UserRecord} from 'App/api/records/user';
import {createActions} from 'App/store/actions';
import {clearErrors, failed, started, succeeded, type UserErrors, type UserHandlers} from './state';

export const passwordActions = createActions({
  passwordResetRequest: (fields: {
    entity: string;
    captcha?: Captcha;
    onSuccess?: () => void;
    onFailure?: () => void;
  }) => fields,
  passwordResetSuccess: () => undefined,
  passwordResetFailure: (errors: UserErrors) => ({errors}),
  setResetPasswordRequest: (fields: {
    password: string;
    passwordConfirm: string;
    link: string;
    onSuccess?: () => void;
    isFirstRequest?: boolean;
  }) => fields,
  setResetPasswordSuccess: () => undefined,
  setResetPasswordFailure: (errors: UserErrors, isFirstRequest?: boolean) => ({
    errors,
    isFirstRequest,
  }),
  passwordChangeRequest: (fields: {
    userId: number;
    oldPassword: string;
    newPassword: string;
    newPasswordConfirm: string;
    onSuccess?: () => void;
  }) => fields,
  passwordChangeSuccess: (data: UserRecord) => ({data}),
  passwordChangeFailure: (errors: UserErrors) => ({errors}),
  passwordErrorsClear: () => undefined,
  userErrorsClear: (errors?: string[]) => ({errors}),
});

export const passwordHandlers: UserHandlers<typeof passwordActions> = {
  PASSWORD_RESET_REQUEST: started,
  PASSWORD_RESET_SUCCESS: succeeded,
  PASSWORD_RESET_FAILURE: failed,
  SET_RESET_PASSWORD_REQUEST: started,
  SET_RESET_PASSWORD_SUCCESS: succeeded,
  // The first request only asks whether the link is still good.
  SET_RESET_PASSWORD_FAILURE: (state, {errors, isFirstRequest}) =>
    failed(state, {
      errors: isFirstRequest && !(errors !== true && errors?.token) ? null : errors,
    }),
  PASSWORD_CHANGE_REQUEST: state => ({...state, fetching: true, passwordErrors: null}),
  PASSWORD_CHANGE_SUCCESS: (state, {data}) => ({
    ...state,
    fetching: false,
    user: state.user && data,
  }),
  PASSWORD_CHANGE_FAILURE: (state, {errors}) => ({
    ...state,
    fetching: false,
    passwordErrors: errors,
  }),
  PASSWORD_ERRORS_CLEAR: state => ({...state, passwordErrors: null}),
  USER_ERRORS_CLEAR: (state, {errors}) => clearErrors(state, errors),
};
