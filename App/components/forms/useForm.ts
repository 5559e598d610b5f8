import type {Captcha} from 'App/api/records/user';
import type {InputHandle} from 'App/components/ui/fields/Input';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {Fields} from 'App/helpers/server/answers';
import {type FieldErrors, toMessage} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import type {FormReply} from 'App/store/formReply';
import {isOfflineSelector, tellOffline} from 'App/store/stuff';
import {omit} from 'es-toolkit/object/omit';
import {useEffect, useRef, useState} from 'react';

type TextsOf<Values> = {
  [Name in keyof Values]: Values[Name] extends string ? Name : never;
}[keyof Values] &
  string;

type FormSettings<Values, Answer> = {
  /** What each field starts with, in their order on the screen. */
  initial: Values;
  /** Without these there is nothing to send. */
  required?: readonly TextsOf<Values>[];
  /** Dispatches the form's action with `reply` among its fields. */
  send: (values: Values, reply: FormReply<Answer> & {captcha?: Captcha}) => void;
  /** Has the server look at what is there so far, whenever a field is left. */
  check?: (values: Values, reply: FormReply) => void;
  /** Not called once the form is closed. */
  onSuccess?: (answer: Answer) => void;
};

const keep = (errors: FieldErrors, isKept: (name: string) => boolean): FieldErrors =>
  Object.fromEntries(Object.entries(errors).filter(([name]) => isKept(name)));

const loadCaptcha = () => import('App/components/captcha/openCaptcha');
const NOT_A_ROBOT = {error: 'Подтвердите, что вы не робот'};

/**
 * A form whose fields the server judges. It keeps what is typed, shows each error at its field and puts
 * the first wrong one under the buyer's fingers; one press sends one request.
 */
export const useForm = <Values extends Fields, Answer = void>(
  settings: FormSettings<Values, Answer>,
) => {
  const {initial, required = []} = settings;
  const dispatch = useAppDispatch();
  const isOffline = useAppSelector(isOfflineSelector);
  const [values, setValues] = useState(initial);
  const [errors, setErrors] = useState<FieldErrors>({});
  const [isSending, setIsSending] = useState(false);
  /** Known at once, before the next drawing. `question` counts what was asked of the server. */
  const now = useRef({values: initial, isSending: false, question: 0});
  const inputs = useRef<Record<string, Pick<InputHandle, 'handleFocus'> | null>>({});
  const left = useRef(new Set<string>());

  useEffect(() => {
    const current = now.current;
    return () => {
      // What is still to be answered concerns nobody any more.
      current.question += 1;
    };
  }, []);

  const names = Object.keys(initial).filter(name => typeof initial[name] === 'string');
  const focus = (name?: string) => name !== undefined && inputs.current[name]?.handleFocus();

  const change = <Name extends keyof Values & string>(name: Name, value: Values[Name]) => {
    now.current.values = {...now.current.values, [name]: value};
    setValues(now.current.values);
    setErrors(known => omit(known, [name]));
  };

  /** Only the answer to the latest question counts, and only for fields that are still as they were. */
  const ask = () => {
    now.current.question += 1;
    const {question, values: asked} = now.current;
    return {
      asked,
      isCurrent: () => question === now.current.question,
      show: (found: FieldErrors) => {
        const valid = keep(found, name => asked[name] === now.current.values[name]);
        setErrors(known => ({...known, ...valid}));
        return valid;
      },
    };
  };

  const check = (name: string) => {
    left.current.add(name);
    if (!settings.check || now.current.isSending) {
      return;
    }
    const {asked, isCurrent, show} = ask();
    settings.check(asked, {
      onFailure: found => isCurrent() && show(keep(found, field => left.current.has(field))),
    });
  };

  const send = (captcha?: Captcha) => {
    const {asked, isCurrent, show} = ask();
    const page = getInstance()?.getCurrentRoute()?.key;
    const setSending = (value: boolean) => {
      now.current.isSending = value;
      setIsSending(value);
    };
    setSending(true);
    setErrors({});
    settings.send(asked, {
      captcha,
      onSuccess: answer => {
        if (isCurrent()) {
          setSending(false);
          settings.onSuccess?.(answer);
        }
      },
      onFailure: async (found, wanted) => {
        if (!isCurrent()) {
          return;
        }
        setSending(false);
        const shown = show({...found, ...(wanted && NOT_A_ROBOT)});
        if (!wanted) {
          focus(names.find(name => shown[name]));
        } else if (page === getInstance()?.getCurrentRoute()?.key) {
          // Nobody wants a captcha over another page.
          const {openCaptcha} = await loadCaptcha();
          openCaptcha(wanted, solved => isCurrent() && send(solved));
        }
      },
    });
  };

  const submit = () => {
    const missing = required.find(name => !now.current.values[name]);
    if (missing) {
      focus(missing);
    } else if (isOffline) {
      dispatch(tellOffline());
    } else if (!now.current.isSending) {
      send();
    }
  };

  return {
    values,
    errors,
    isSending,
    change,
    submit,
    /** What concerns no field: for a `FormMessage` above the button. */
    message: Object.entries(errors)
      .filter(([name]) => !Object.hasOwn(initial, name))
      .map(([, error]) => toMessage(error))
      .join('\n'),
    /** For the button that sends the form. */
    button: {
      onPress: submit,
      isLoading: isSending,
      disabled: isOffline || required.some(name => !values[name]),
    },
    /** For an `Input` or a `PasswordInput`. The keyboard's button leads to the next one, and sends from the last. */
    getField: <Name extends TextsOf<Values>>(name: Name) => {
      const next = names[names.indexOf(name) + 1];
      return {
        value: values[name] as string,
        error: toMessage(errors[name]),
        // It has to be read while it is mended.
        isOnlyError: true,
        onChange: (text: string) => change(name, text as Values[Name]),
        onBlur: () => check(name),
        onRef: (input: Pick<InputHandle, 'handleFocus'> | null) => {
          inputs.current[name] = input;
        },
        returnKeyType: next ? ('next' as const) : ('done' as const),
        onSubmit: () => (next ? focus(next) : submit()),
      };
    },
  };
};
