import type {Captcha, CaptchaType} from 'App/api/records/user';
import {useAppSelector} from 'App/helpers/hooks/store';
import {type Fields, isRecord} from 'App/helpers/server/coerce';
import {filterErrors, flattenErrors} from 'App/helpers/server/errors';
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
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {getFormMessage, useFields} from './useFields';
import {useSubmit} from './useSubmit';

type FormSettings<Values extends object, Answer> = {
  /** Initial values, in the order of the fields on screen. */
  initial: Values;
  /** The form can't be sent while one of these fields is empty. */
  required?: readonly TextPath<Values>[];
  /** Dispatches the form's action, with `reply` among its fields. */
  send: (values: Values, reply: FormCallbacks<Answer> & {captcha?: Captcha}) => void;
  /** Asks the server to validate the current values. Called each time a field loses focus. */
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

/**
 * Form on one page, validated by the server. Stores the typed text, shows each error at its field,
 * focuses the first invalid field and sends one request per press. Ignores responses after the form
 * has closed.
 */
export const useForm = <Values extends Fields, Answer = void>(
  settings: FormSettings<Values, Answer>,
) => {
  const {initial, required = [], failureAfterLeaving, responseAfterLeaving} = settings;
  const [draft, setDraft] = useState(() => beginDraft(initial));
  /** Same as `draft`, but up to date before the next render. */
  const latestDraft = useRef(draft);
  const reopen =
    failureAfterLeaving?.reopen && (() => failureAfterLeaving.reopen?.(latestDraft.current.values));
  const {
    send: sendOnce,
    isSending,
    isOffline,
    showFailureAfterLeaving,
  } = useSubmit({
    failureAfterLeaving: failureAfterLeaving && {...failureAfterLeaving, reopen},
    responseAfterLeaving,
  });
  /**
   * Identifies the latest validation and the latest submission, so that results of earlier requests
   * are ignored.
   */
  const latestRequests = useRef<{validation?: object; submission?: object}>({});
  const leftFields = useRef(new Set<string>());
  const set = (next: Draft<Values>) => {
    latestDraft.current = next;
    setDraft(next);
    return next;
  };

  useEffect(() => {
    const requests = latestRequests.current;
    return () => {
      requests.validation = undefined;
      requests.submission = undefined;
    };
  }, []);

  const userId = useAppSelector(selectUserID);
  // When the connection or the session returns, clear the error that belongs to no field, because
  // the cause of the error may be gone.
  const clearGeneralError = useEffectEvent(() => {
    if (latestDraft.current.errors.error) {
      set(clearDraftErrors(latestDraft.current, ['error']));
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: also run after the user has changed
  useEffect(() => {
    if (!isOffline) {
      clearGeneralError();
    }
  }, [isOffline, userId]);

  const names = getNames(initial);
  const textNames = names.filter(
    name => typeof getValue(initial, name) === 'string',
  ) as TextPath<Values>[];
  const isMissing = (name: string) => !getValue(latestDraft.current.values, name);

  /**
   * Lets the server validate the form, if it has a `check`. Shows new errors only at fields that
   * the user has already left.
   */
  const validateOnBlur = (name: string) => {
    leftFields.current.add(name);
    if (!settings.check || isSending) {
      return;
    }
    const sentDraft = latestDraft.current;
    const validation = {};
    latestRequests.current.validation = validation;
    settings.check(sentDraft.values, {
      onFailure: serverErrors => {
        if (latestRequests.current.validation === validation) {
          const visibleErrors = filterErrors(flattenErrors(serverErrors), field =>
            leftFields.current.has(field),
          );
          set(
            setDraftErrors(latestDraft.current, sentDraft, {
              ...latestDraft.current.errors,
              ...visibleErrors,
            }),
          );
        }
      },
    });
  };

  /** Opens the captcha, and sends the form again once the user has solved it. */
  const openCaptchaFor = async (submission: object, captchaType: CaptchaType) => {
    const isHere = rememberPage();
    const {openCaptcha} = await loadCaptcha();
    if (isHere()) {
      openCaptcha(captchaType, solved => {
        // Ignore the captcha of an earlier submission.
        if (latestRequests.current.submission === submission) {
          send(solved);
        }
      });
    }
  };

  const send = (captcha?: Captcha) => {
    const sentDraft = latestDraft.current;
    const submission = {};
    sendOnce<Answer>(
      reply => {
        latestRequests.current = {submission};
        set(clearDraftErrors(sentDraft));
        settings.send(sentDraft.values, {...reply, captcha});
      },
      {
        onSuccess: settings.onSuccess,
        onFailure: async (serverErrors, captchaType) => {
          // If the server demands a captcha, show an error until the user has solved it.
          const errors = {...serverErrors, ...(captchaType && NOT_A_ROBOT)};
          const rejectedDraft = set(setDraftErrors(latestDraft.current, sentDraft, errors));
          if (captchaType) {
            await openCaptchaFor(submission, captchaType);
          } else {
            fields.focusWrong(rejectedDraft.errors);
          }
        },
      },
    );
  };

  const submit = () => {
    const missing = required.find(isMissing);
    if (missing) {
      fields.focus(missing);
    } else {
      send();
    }
  };

  const change = <Name extends keyof Values & string>(name: Name, value: Values[Name]) => {
    set(changeDraft(latestDraft.current, {[name]: value} as unknown as Partial<Values>));
  };

  const fields = useFields({
    draft,
    names: textNames,
    change: (name, text) => {
      set(changeDraft(latestDraft.current, patchField(latestDraft.current.values, name, text)));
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
    /** Props of the submit button. */
    button: {
      onPress: submit,
      isLoading: isSending,
      disabled: isOffline || required.some(name => !getValue(draft.values, name)),
    },
  };
};
