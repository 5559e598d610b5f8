import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {flattenErrors, toMessage} from 'App/helpers/server/errors';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {stuffActions} from 'App/store/stuff';
import {selectUserID} from 'App/store/user';
import {NavigationContext} from '@react-navigation/native';
import {createContext, useContext, useEffect, useRef, useState} from 'react';

type Typed = {text: string; state: 'edited' | 'saving' | 'refused'; error?: string};

/** Saves what is typed, and answers whether the server has it all. */
export type Save = () => Promise<boolean>;

/** Those of the fields on a `AutoSavePage`. */
export const AutoSaveContext = createContext<Set<Save> | undefined>(undefined);

/** Answers whether the server has all that was typed. */
export const saveAll = async (saves?: ReadonlySet<Save>) =>
  (await Promise.all([...(saves ?? [])].map(save => save()))).every(Boolean);

type FieldSettings<Answer> = {
  label: string;
  /** What the server has. */
  stored?: string;
  /** Dispatches what saves the text. */
  send: (text: string, reply: FormCallbacks<Answer>) => void;
  /** Why a text isn't worth sending. */
  getFault?: (text: string) => string | undefined;
  /** Whoever empties the field wants it so; else that changes nothing. */
  canBeEmpty?: boolean;
};

const SIGNS = {saving: ' · сохраняем…', saved: ' · сохранено'};

/**
 * A field that saves itself when it is left, and says so in its label. One text goes after the other, so that
 * the last one stays. What is refused stays as it was typed; who has left the page hears of it all the same.
 */
export const useAutoSave = <Answer = void>({
  label,
  stored = '',
  send,
  getFault,
  canBeEmpty,
}: FieldSettings<Answer>) => {
  const {dispatch, getState} = useAppStore();
  const userId = useAppSelector(selectUserID);
  const [author] = useState(userId);
  const saves = useContext(AutoSaveContext);
  const navigation = useContext(NavigationContext);
  const [typed, setTyped] = useState<Typed>();
  const [isSaved, setIsSaved] = useState(false);
  /** Known at once, before the next drawing. */
  const now = useRef<Typed>(undefined);
  const pending = useRef<{text: string; answer: Promise<boolean>}>(undefined);
  /** Perhaps only the answer to the last text was lost: then the server has that, not what is `stored`. */
  const hasFailed = useRef(false);
  const isOpen = useRef(true);

  const set = (next?: Typed) => {
    now.current = next;
    setTyped(next);
  };
  const refuse = (text: string, error: string) => {
    if (now.current?.text.trim() === text) {
      set({text, state: 'refused', error});
    }
    if (!isOpen.current || navigation?.isFocused() === false) {
      const told = `Поле «${label}» не сохранено. ${error}`;
      dispatch(stuffActions.showToastMessage({toastType: 'error', text: told}));
    }
    return false;
  };
  const ask = (text: string) =>
    new Promise<boolean>(resolve => {
      const sender = selectUserID(getState());
      if (sender !== author) {
        // Nobody else sends it, or hears of it. Where the field doesn't wait for its author, he is told.
        if (!sender && !isOpen.current) {
          refuse(text, 'Вы вышли из аккаунта');
        }
        resolve(false);
        return;
      }
      send(text, {
        onSuccess: () => {
          hasFailed.current = false;
          if (now.current?.text.trim() === text) {
            set(undefined);
            setIsSaved(true);
          }
          resolve(true);
        },
        onFailure: errors => {
          hasFailed.current = true;
          const [error = ''] = Object.values(flattenErrors(errors)).map(toMessage);
          resolve(refuse(text, error));
        },
      });
    });

  const save: Save = async () => {
    const text = now.current?.text.trim();
    const before = pending.current;
    if (text !== undefined && text === before?.text) {
      return before.answer;
    }
    const isStored = text === stored && !before && !hasFailed.current;
    if (text === undefined || !(text || canBeEmpty) || isStored) {
      set(undefined);
      return true;
    }
    const fault = getFault?.(text);
    if (fault) {
      return refuse(text, fault);
    }
    set({text, state: 'saving'});
    const sent = {text, answer: before ? before.answer.then(() => ask(text)) : ask(text)};
    pending.current = sent;
    const hasArrived = await sent.answer;
    if (pending.current === sent) {
      pending.current = undefined;
    }
    return hasArrived;
  };

  const latestSave = useRef(save);
  useEffect(() => {
    latestSave.current = save;
  });
  useEffect(() => {
    const saveLatest = () => latestSave.current();
    isOpen.current = true;
    saves?.add(saveLatest);
    return () => {
      isOpen.current = false;
      saves?.delete(saveLatest);
      if (now.current?.state === 'edited') {
        saveLatest();
      }
    };
  }, [saves]);
  useRetryWhenOnline(typed?.state === 'refused' ? save : undefined);
  // Whoever has lost his session finds what he typed saved once he is back.
  useEffectWhenFocused(save, userId);

  const sign = typed?.state === 'saving' ? SIGNS.saving : isSaved && !typed ? SIGNS.saved : '';
  return {
    label: label + sign,
    text: typed?.text ?? stored,
    isTyped: !!typed,
    error: typed?.error ?? '',
    change: (text: string) => {
      setIsSaved(false);
      set({text, state: 'edited'});
    },
    save,
    /** What is typed isn't wanted any more. */
    forget: () => set(undefined),
  };
};
