import type {Captcha, CaptchaType} from 'App/api/records/user';
import {useAppSelector} from 'App/helpers/hooks/store';
import {type Fields, isRecord} from 'App/helpers/server/coerce';
import {type FieldErrors, filterErrors, flattenErrors} from 'App/helpers/server/errors';
import {rememberPage} from 'App/navigation/rememberPage';
import {
  beginDraft,
  changeDraft,
  clearDraftErrors,
  type Draft,
  getField as getValue,
  patchField,
  setDraftErrors,
  type TextPath,
} from 'App/store/draft';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {selectUserID} from 'App/store/user';
import {useEffect, useEffectEvent, useRef} from 'react';
import {getFormMessage, useFields} from './useFields';
import {useLatestState} from './useLatestState';
import {useSubmit} from './useSubmit';

type FormSettings<Values extends object, Answer> = {
  /** Initial values, in the order of the fields on screen. */
  initial: Values;
  /** The form can't be sent while one of these fields is empty. */
  required?: readonly TextPath<Values>[];
  /**
   * Returns the errors that the app finds itself. The form is only sent if there are none. Even an
   * error with an empty message counts.
   */
  validate?: (values: Values) => FieldErrors | undefined;
  /** Sends the values, usually by dispatching an action with `reply` among its fields. */
  send: (values: Values, reply: FormCallbacks<Answer> & {captcha?: Captcha}) => void;
  /**
   * Asks the server to validate the current values. Called when a field loses focus, unless the
   * form is being sent.
   */
  check?: (values: Values, reply: FormCallbacks) => void;
  /** Not called if the form has closed in the meantime. */
  onSuccess?: (answer: Answer) => void;
  /** Message for users who left before the request failed. `reopen` gets the typed values. */
  failureAfterLeaving?: {message: string; reopen?: (typed: Values) => void};
  /** Handling of a response that arrives after the user has left the page. See `useSubmit`. */
  responseAfterLeaving?: 'waits' | 'atOnce';
};

const loadCaptcha = () => import('App/components/captcha/openCaptcha');
const NOT_A_ROBOT = {error: 'Подтвердите, что вы не робот'};

/** Returns the names of all fields. Nested fields have a dot in their name: "legalEntity.inn". */
const getNames = (values: object): string[] =>
  Object.entries(values).flatMap(([name, value]) =>
    isRecord(value) ? Object.keys(value).map(inner => `${name}.${inner}`) : name,
  );

/** Opens the captcha, unless the user leaves the page while the captcha loads. */
const openCaptchaHere = async (type: CaptchaType, onSolved: (captcha: Captcha) => void) => {
  const isHere = rememberPage();
  const {openCaptcha} = await loadCaptcha();
  if (isHere()) {
    openCaptcha(type, onSolved);
  }
};

type LatestDraft<Values extends object> = {
  getDraft: () => Draft<Values>;
  setDraft: (draft: Draft<Values>) => void;
};

/**
 * Clears the error that belongs to no field when the connection returns or the user signs in or
 * out, because the cause of the error may be gone.
 */
const useClearGeneralError = <Values extends object>({
  isOffline,
  getDraft,
  setDraft,
}: LatestDraft<Values> & {isOffline: boolean}) => {
  const userId = useAppSelector(selectUserID);
  const clearGeneralError = useEffectEvent(() => {
    if (getDraft().errors.error) {
      setDraft(clearDraftErrors(getDraft(), ['error']));
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: also run after the user has changed
  useEffect(() => {
    if (!isOffline) {
      clearGeneralError();
    }
  }, [isOffline, userId]);
};

type Validation<Values extends object> = LatestDraft<Values> & {
  /** Asks the server to validate the values. Undefined if no validation is necessary. */
  check: FormSettings<Values, unknown>['check'];
};

/**
 * Lets the server validate a form while the user fills it in. Shows new errors only at fields that
 * the user has already left.
 */
const useValidation = <Values extends object>({check, getDraft, setDraft}: Validation<Values>) => {
  const leftFields = useRef(new Set<string>());
  /** Identifies the latest validation, so that the results of earlier ones are ignored. */
  const latestValidation = useRef<object>(undefined);
  useEffect(
    () => () => {
      latestValidation.current = undefined;
    },
    [],
  );
  return {
    validateOnBlur: (name: string) => {
      leftFields.current.add(name);
      if (!check) {
        return;
      }
      const sentDraft = getDraft();
      const validation = {};
      latestValidation.current = validation;
      check(sentDraft.values, {
        onFailure: serverErrors => {
          if (latestValidation.current !== validation) {
            return;
          }
          const visibleErrors = filterErrors(flattenErrors(serverErrors), field =>
            leftFields.current.has(field),
          );
          const draft = getDraft();
          setDraft(setDraftErrors(draft, sentDraft, {...draft.errors, ...visibleErrors}));
        },
      });
    },
    /** Ignores the result of a validation that is still pending. */
    cancelValidation: () => {
      latestValidation.current = undefined;
    },
  };
};

/**
 * Form on one page, validated by the server. Stores the typed text, shows each error at its field,
 * focuses the first invalid field and sends one request per press. Ignores responses after the form
 * has closed, except that `failureAfterLeaving` reports a failure.
 */
export const useForm = <Values extends Fields, Answer = void>(
  settings: FormSettings<Values, Answer>,
) => {
  const {initial, required = [], failureAfterLeaving, responseAfterLeaving} = settings;
  const [draft, setDraft, getDraft] = useLatestState(() => beginDraft(initial));
  const reopen =
    failureAfterLeaving?.reopen && (() => failureAfterLeaving.reopen?.(getDraft().values));
  const {
    send: sendOnce,
    isSending,
    isOffline,
    showFailureAfterLeaving,
  } = useSubmit({
    failureAfterLeaving: failureAfterLeaving && {...failureAfterLeaving, reopen},
    responseAfterLeaving,
  });
  const {validateOnBlur, cancelValidation} = useValidation({
    check: isSending ? undefined : settings.check,
    getDraft,
    setDraft,
  });

  useClearGeneralError({isOffline, getDraft, setDraft});

  /** Identifies the latest submission, so that the captcha of an earlier one is ignored. */
  const latestSubmission = useRef<object>(undefined);
  const send = (captcha?: Captcha) => {
    const sentDraft = getDraft();
    const submission = {};
    const sendAgain = (solved: Captcha) => {
      if (latestSubmission.current === submission) {
        send(solved);
      }
    };
    sendOnce<Answer>(
      reply => {
        latestSubmission.current = submission;
        cancelValidation();
        setDraft(clearDraftErrors(sentDraft));
        const errors = flattenErrors(settings.validate?.(sentDraft.values) ?? {});
        if (Object.keys(errors).length) {
          reply.onFailure?.(errors);
        } else {
          settings.send(sentDraft.values, {...reply, captcha});
        }
      },
      {
        onSuccess: settings.onSuccess,
        onFailure: async (serverErrors, captchaType) => {
          // If the server demands a captcha, show an error until the user has solved it.
          const errors = {...serverErrors, ...(captchaType && NOT_A_ROBOT)};
          setDraft(setDraftErrors(getDraft(), sentDraft, errors));
          if (captchaType) {
            await openCaptchaHere(captchaType, sendAgain);
          } else {
            fields.focusWrong(getDraft().errors);
          }
        },
      },
    );
  };

  const names = getNames(initial);
  const textNames = names.filter(
    name => typeof getValue(initial, name) === 'string',
  ) as TextPath<Values>[];

  const submit = () => {
    const missing = required.find(name => !getValue(getDraft().values, name));
    if (missing) {
      fields.focus(missing);
    } else {
      send();
    }
  };

  const change = <Name extends keyof Values & string>(name: Name, value: Values[Name]) => {
    setDraft(changeDraft(getDraft(), {[name]: value} as unknown as Partial<Values>));
  };

  const fields = useFields({
    draft,
    names: textNames,
    change: (name, text) => {
      setDraft(changeDraft(getDraft(), patchField(getDraft().values, name, text)));
    },
    onLeave: validateOnBlur,
    submit,
  });

  return {
    values: draft.values,
    errors: draft.errors,
    isSending,
    showFailureAfterLeaving,
    change,
    submit,
    getField: fields.getField,
    focus: fields.focus,
    /**
     * Text of a `FormMessage` above the button: errors without a field, and errors of switches,
     * which have no space for an error.
     */
    message: getFormMessage(
      draft.errors,
      names.filter(name => typeof getValue(initial, name) !== 'boolean'),
    ),
    button: {
      onPress: submit,
      isLoading: isSending,
      disabled: isOffline || required.some(name => !getValue(draft.values, name)),
    },
  };
};
