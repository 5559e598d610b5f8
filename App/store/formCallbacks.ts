import type {CaptchaType} from 'App/api/records/user';
import type {FieldErrors} from 'App/helpers/server/errors';

/** How a form hears what became of it: its action carries these, and the worker calls one of them. */
export type FormCallbacks<Answer = unknown> = {
  onSuccess?: (answer: Answer) => void;
  /** Messages by field; those that no field has stand above the button. `captcha`: the one to solve first. */
  onFailure?: (errors: FieldErrors, captcha?: CaptchaType) => void;
  /** The same was asked for anew, perhaps elsewhere: only the answer to that counts. */
  onSuperseded?: () => void;
};
