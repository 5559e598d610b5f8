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
  /** The texts that are typed on this page, in their order. */
  names: readonly TextPath<Values>[];
  /** Dispatches what changes the draft. */
  change: (patch: DraftPatch<Values>) => void;
  /** Without these there is nothing to ask the server for. */
  required?: readonly TextPath<Values>[];
  /** These come from `useNextStep`, which leads on from the page. */
  next: () => void;
  isAsking?: boolean;
  isOffline?: boolean;
  /** Fields whose errors the page shows by itself, or that stand on another page. */
  elsewhere?: readonly string[];
};

/** A page on which the buyer fills in a part of a draft that the store keeps. */
export const useDraft = <Values extends object>({
  select,
  names,
  required = [],
  change,
  next,
  isAsking,
  isOffline,
  elsewhere = [],
}: PageOfDraft<Values>) => {
  const store = useAppStore();
  const draft = useAppSelector(select);
  /** What was left empty is told only to whoever wants to go on. */
  const [isMissingShown, setIsMissingShown] = useState(false);
  /** For the page's button, and the keyboard's behind the last field. */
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
    // Of two fields in one record, filled in at once, neither loses the other's text.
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
    /** For the button that leads on. */
    button: {onPress: submit, isLoading: isAsking, disabled: isOffline},
    submit,
    message: getFormMessage(draft.errors, [...names, ...elsewhere]),
  };
};
