import type {Captcha} from 'App/api/records/user';
import {createActions} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';

/**
 * How the server has restored access: by a link in an email, or by a text message with the
 * password.
 */
export type ResetChannel = 'email' | 'phone';

/** Actions for password forms. Their values are only sent to the server and never stored. */
export const passwordActions = createActions({
  passwordResetRequest: (
    fields: {entity: string; captcha?: Captcha} & FormCallbacks<ResetChannel>,
  ) => fields,
  /** `link` is the link from the email, which contains a token. */
  setResetPasswordRequest: (
    fields: {
      password: string;
      passwordConfirm: string;
      link: string;
      /** Only checks whether the link is still valid. */
      isFirstRequest?: boolean;
    } & FormCallbacks<void>,
  ) => fields,
  passwordChangeRequest: (
    fields: {
      oldPassword: string;
      newPassword: string;
      newPasswordConfirm: string;
    } & FormCallbacks<void>,
  ) => fields,
});
