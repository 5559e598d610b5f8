import type {Captcha} from 'App/api/records/user';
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
  /** What each field starts with, in their order on the screen. */
  initial: Values;
  /** Without these there is nothing to send. */
  required?: readonly TextPath<Values>[];
  /** Dispatches the form's action with `reply` among its fields. */
  send: (values: Values, reply: FormCallbacks<Answer> & {captcha?: Captcha}) => void;
  /** Has the server look at what is there so far, whenever a field is left. */
  check?: (values: Values, reply: FormCallbacks) => void;
  /** Not called once the form is closed. */
  onSuccess?: (answer: Answer) => void;
  /** Tells whoever has gone on that it wasn't sent; `reopen` gets what he typed. */
  whenLeft?: {message: string; reopen?: (typed: Values) => void};
  /** See `useSubmit`. */
  ifLeft?: 'waits' | 'atOnce';
};

const loadCaptcha = () => import('App/components/captcha/openCaptcha');
const NOT_A_ROBOT = {error: 'Подтвердите, что вы не робот'};

/** Those of a record within the form are named with it: "legalEntity.inn". */
const getNames = (values: object): string[] =>
  Object.entries(values).flatMap(([name, value]) =>
    isRecord(value) ? Object.keys(value).map(inner => `${name}.${inner}`) : name,
  );

/**
 * A form of one page, whose fields the server judges. It keeps what is typed, shows each error at its field
 * and puts the first wrong one under the buyer's fingers; one press sends one request.
 */
export const useForm = <Values extends Fields, Answer = void>(
  settings: FormSettings<Values, Answer>,
) => {
  const {initial, required = [], whenLeft, ifLeft} = settings;
  const [draft, setDraft] = useState(() => beginDraft(initial));
  /** Known at once, before the next drawing. */
  const now = useRef(draft);
  const reopen = whenLeft?.reopen && (() => whenLeft.reopen?.(now.current.values));
  const {
    send: ask,
    isSending,
    isOffline,
    tellLeft,
  } = useSubmit({whenLeft: whenLeft && {...whenLeft, reopen}, ifLeft});
  /** The latest of each kind: an answer to one before it comes too late. */
  const latest = useRef<{check?: object; sending?: object}>({});
  const left = useRef(new Set<string>());
  const set = (next: Draft<Values>) => {
    now.current = next;
    setDraft(next);
    return next;
  };

  useEffect(() => {
    const awaited = latest.current;
    return () => {
      awaited.check = undefined;
      awaited.sending = undefined;
    };
  }, []);

  const userId = useAppSelector(selectUserID);
  // What failed without a connection, or a session, is no news any more once it is back.
  const forgiveFailure = useEffectEvent(() => {
    if (now.current.errors.error) {
      set(clearDraftErrors(now.current, ['error']));
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another session is a reason, too
  useEffect(() => {
    if (!isOffline) {
      forgiveFailure();
    }
  }, [isOffline, userId]);

  const names = getNames(initial);
  const texts = names.filter(
    name => typeof getValue(initial, name) === 'string',
  ) as TextPath<Values>[];
  const isMissing = (name: string) => !getValue(now.current.values, name);

  const check = (name: string) => {
    left.current.add(name);
    if (!settings.check || isSending) {
      return;
    }
    const seen = now.current;
    const turn = {};
    latest.current.check = turn;
    settings.check(seen.values, {
      onFailure: found => {
        if (latest.current.check === turn) {
          const ofLeft = filterErrors(flattenErrors(found), field => left.current.has(field));
          set(setDraftErrors(now.current, seen, {...now.current.errors, ...ofLeft}));
        }
      },
    });
  };

  const send = (captcha?: Captcha) => {
    const seen = now.current;
    const turn = {};
    ask<Answer>(
      reply => {
        latest.current = {sending: turn};
        set(clearDraftErrors(seen));
        settings.send(seen.values, {...reply, captcha});
      },
      {
        onSuccess: settings.onSuccess,
        onFailure: async (found, wanted) => {
          const errors = {...found, ...(wanted && NOT_A_ROBOT)};
          const refused = set(setDraftErrors(now.current, seen, errors));
          if (!wanted) {
            fields.focusWrong(refused.errors);
          } else {
            const isHere = rememberPage();
            const {openCaptcha} = await loadCaptcha();
            if (isHere()) {
              openCaptcha(wanted, solved => latest.current.sending === turn && send(solved));
            }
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
    set(changeDraft(now.current, {[name]: value} as unknown as Partial<Values>));
  };

  const fields = useFields({
    draft,
    names: texts,
    change: (name, text) => {
      set(changeDraft(now.current, patchField(now.current.values, name, text)));
    },
    onLeave: check,
    submit,
  });

  return {
    values: draft.values,
    errors: draft.errors,
    isSending,
    tellLeft,
    change,
    submit,
    getField: fields.getField,
    focus: fields.focus,
    /** What concerns no field, or a switch, which has no room for it: for a `FormMessage` above the button. */
    message: getFormMessage(
      draft.errors,
      names.filter(name => typeof getValue(initial, name) !== 'boolean'),
    ),
    /** For the button that sends the form. */
    button: {
      onPress: submit,
      isLoading: isSending,
      disabled: isOffline || required.some(name => !getValue(draft.values, name)),
    },
  };
};
