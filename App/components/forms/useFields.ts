import type {InputHandle} from 'App/components/ui/fields/Input';
import {toText} from 'App/helpers/server/coerce';
import {toMessage} from 'App/helpers/server/errors';
import {type Draft, getField as getValue, isErrorOfField, type TextPath} from 'App/store/draft';
import {uniq} from 'es-toolkit/array/uniq';
import {useRef} from 'react';

type FieldsOf<Values extends object> = {
  draft: Draft<Values>;
  /** Text fields, in screen order. */
  names: readonly TextPath<Values>[];
  change: (name: TextPath<Values>, text: string) => void;
  onLeave?: (name: TextPath<Values>) => void;
  /** Called by the return key in the last field. */
  submit: () => void;
};

type Field = Pick<InputHandle, 'handleFocus'>;

/** Connects inputs to a draft in the store or in a component's state. */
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
    /** Focuses the first field with an error. */
    focusWrong: (errors = draft.errors) => focus(names.find(name => errors[name])),
    /**
     * Returns the props of an `Input`, `PasswordInput` or `PhoneField`. The return key moves to the
     * next field and submits from the last one.
     */
    getField: (name: TextPath<Values>) => {
      const next = names[names.indexOf(name) + 1];
      return {
        value: toText(getValue(draft.values, name)),
        error: toMessage(draft.errors[name]),
        // Keep the error visible while the field is focused, until the user changes the text.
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

/**
 * Returns the errors that belong to none of the `shown` fields, for a `FormMessage` above the
 * button.
 */
export const getFormMessage = (errors: Draft<object>['errors'], shown: readonly string[] = []) =>
  uniq(
    Object.entries(errors)
      .filter(([name]) => !shown.some(field => isErrorOfField(field, name)))
      .map(([, error]) => toMessage(error)),
  ).join('\n');
