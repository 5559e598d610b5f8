import type {Captcha} from 'App/api/records/user';
import {createActions} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';

/** How a lost password was sent: to an address, or in a message to a phone. */
export type ResetChannel = 'email' | 'phone';

/** Forms for passwords. What they hold goes to the server alone, and the answer back to them. */
export const passwordActions = createActions({
  passwordResetRequest: (
    fields: {entity: string; captcha?: Captcha} & FormCallbacks<ResetChannel>,
  ) => fields,
  /** `link`: the one from the mail, which holds the key. */
  setResetPasswordRequest: (
    fields: {
      password: string;
      passwordConfirm: string;
      link: string;
      /** Only asks whether the link is still good. */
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
