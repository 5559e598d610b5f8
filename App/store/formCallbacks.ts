import type {CaptchaType} from 'App/api/records/user';
import type {FieldErrors} from 'App/helpers/server/errors';

/** Callbacks that a form passes in its action. The saga calls one of them with the result. */
export type FormCallbacks<Answer = unknown> = {
  onSuccess?: (answer: Answer) => void;
  /**
   * `errors` contains messages by field name. Messages that belong to no field appear above the
   * button. `captcha` is the type of captcha that the user must solve first.
   */
  onFailure?: (errors: FieldErrors, captcha?: CaptchaType) => void;
  /**
   * For actions with a `latestSubmitted` binding. Called if the same action was dispatched again,
   * perhaps on another page. Only the result of the later one counts.
   */
  onSuperseded?: () => void;
};
