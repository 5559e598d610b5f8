import type {InputHandle} from 'App/components/ui/fields/Input';
import {toText} from 'App/helpers/server/coerce';
import {toMessage} from 'App/helpers/server/errors';
import {covers, type Draft, getField as getValue, type TextPath} from 'App/store/draft';
import {uniq} from 'es-toolkit/array/uniq';
import {useRef} from 'react';

type FieldsOf<Values extends object> = {
  draft: Draft<Values>;
  /** The texts that are typed here, in their order on the screen. */
  names: readonly TextPath<Values>[];
  change: (name: TextPath<Values>, text: string) => void;
  onLeave?: (name: TextPath<Values>) => void;
  /** After the last field. */
  submit: () => void;
};

type Field = Pick<InputHandle, 'handleFocus'>;

/** Links inputs to a draft, wherever that is kept. */
export const useFields = <Values extends object>({
  draft,
  names,
  change,
  onLeave,
  submit,
}: FieldsOf<Values>) => {
  const inputs = useRef<Record<string, Field | null>>({});
  const focus = (name?: string) => name !== undefined && inputs.current[name]?.handleFocus();
  return {
    focus,
    /** Puts the first wrong field under the buyer's fingers. */
    focusWrong: (errors = draft.errors) => focus(names.find(name => errors[name])),
    /** For an `Input`, a `PasswordInput` or a `PhoneField`. The keyboard's button leads to the next one, and sends from the last. */
    getField: (name: TextPath<Values>) => {
      const next = names[names.indexOf(name) + 1];
      return {
        value: toText(getValue(draft.values, name)),
        error: toMessage(draft.errors[name]),
        // It has to be read while it is mended.
        isOnlyError: true,
        onChange: (text: string) => change(name, text),
        onBlur: () => onLeave?.(name),
        onRef: (input: Field | null) => {
          inputs.current[name] = input;
        },
        returnKeyType: next ? ('next' as const) : ('done' as const),
        onSubmit: () => (next ? focus(next) : submit()),
      };
    },
  };
};

/** What the server holds against none of the fields that the screen shows: for a `FormMessage` above the button. */
export const getFormMessage = (errors: Draft<object>['errors'], shown: readonly string[] = []) =>
  uniq(
    Object.entries(errors)
      .filter(([name]) => !shown.some(field => covers(field, name)))
      .map(([, error]) => toMessage(error)),
  ).join('\n');
