import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {
  type Draft,
  type DraftPatch,
  getField as getValue,
  patchField,
  type TextPath,
} from 'App/store/draft';
import type {RootState} from 'App/store/rootReducer';
import {useState} from 'react';
import {getFormMessage, useFields} from './useFields';
import {useOnValidationError} from './useOnValidationError';

type PageOfDraft<Values extends object> = {
  select: (state: RootState) => Draft<Values>;
  /** Text fields of this page, in screen order. */
  names: readonly TextPath<Values>[];
  change: (patch: DraftPatch<Values>) => void;
  /** Fields that must be filled in before the server validates the draft. */
  required?: readonly TextPath<Values>[];
  /** `next`, `isSending` and `isOffline` are the result of `useNextStep`. */
  next: () => void;
  isSending?: boolean;
  isOffline?: boolean;
  /**
   * Fields whose errors the page shows itself, or that are on another page. `message` omits their
   * errors.
   */
  omitFromMessage?: readonly string[];
};

/**
 * Connects a page of a form to its draft in the store. `submit` calls `next`, unless a required
 * field is empty.
 */
export const useDraft = <Values extends object>({
  select,
  names,
  required = [],
  change,
  next,
  isSending,
  isOffline,
  omitFromMessage = [],
}: PageOfDraft<Values>) => {
  const store = useAppStore();
  const draft = useAppSelector(select);
  /** Empty required fields show an error only after the user has tried to continue. */
  const [isMissingShown, setIsMissingShown] = useState(false);
  /** Called by the page's button and by the return key in the last field. */
  const submit = () => {
    const {values} = select(store.getState());
    const missing = required.find(name => !getValue(values, name));
    if (missing) {
      setIsMissingShown(true);
      fields.focus(missing);
    } else {
      next();
    }
  };
  const fields = useFields({
    draft,
    names,
    // The browser can fill in several fields at once, so read the latest values from the store.
    // Otherwise, one nested field would reset another field of the same object.
    change: (name, text) =>
      change(patchField(select(store.getState()).values, name, text) as DraftPatch<Values>),
    submit,
  });

  const getField = (name: TextPath<Values>) => {
    const field = fields.getField(name);
    const isMissing = isMissingShown && required.includes(name) && !field.value;
    return isMissing ? {...field, error: field.error || 'Заполните поле'} : field;
  };

  useOnValidationError(draft, () => fields.focusWrong());

  return {
    values: draft.values,
    errors: draft.errors,
    getField,
    button: {onPress: submit, isLoading: isSending, disabled: isOffline},
    submit,
    message: getFormMessage(draft.errors, [...names, ...omitFromMessage]),
  };
};
