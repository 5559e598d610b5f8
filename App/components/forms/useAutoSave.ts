import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {flattenErrors, toMessage} from 'App/helpers/server/errors';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {stuffActions} from 'App/store/stuff';
import {selectUserID} from 'App/store/user';
import {NavigationContext} from '@react-navigation/native';
import {createContext, useContext, useEffect, useRef, useState} from 'react';

type Typed = {text: string; state: 'edited' | 'saving' | 'rejected'; error?: string};

/** Saves the typed text. Resolves to false if the text couldn't be saved. */
export type Save = () => Promise<boolean>;

/** The `Save` functions of all fields on an `AutoSavePage`. */
export const AutoSaveContext = createContext<Set<Save> | undefined>(undefined);

/** Saves all fields. Resolves to false if one of them couldn't be saved. */
export const saveAll = async (saves?: ReadonlySet<Save>) =>
  (await Promise.all([...(saves ?? [])].map(save => save()))).every(Boolean);

type FieldSettings<Answer> = {
  label: string;
  /** Value that is saved on the server. */
  stored?: string;
  /** Dispatches the action that saves the text. */
  send: (text: string, reply: FormCallbacks<Answer>) => void;
  /** Returns an error message if the text is invalid. The text is then not sent. */
  getError?: (text: string) => string | undefined;
  /** Whether an empty text can be saved. If not, emptying the field restores the stored value. */
  canBeEmpty?: boolean;
};

const STATUS_TEXTS = {saving: ' · сохраняем…', saved: ' · сохранено'};

/**
 * Field that saves automatically when it loses focus, and shows in its label whether it is saved.
 * Sends one text after another, so that the last one wins. A rejected text stays in the field. If
 * the user has left the page, a toast reports the rejection.
 */
export const useAutoSave = <Answer = void>({
  label,
  stored = '',
  send,
  getError,
  canBeEmpty,
}: FieldSettings<Answer>) => {
  const {dispatch, getState} = useAppStore();
  const userId = useAppSelector(selectUserID);
  /** User who opened the field. */
  const [author] = useState(userId);
  const saves = useContext(AutoSaveContext);
  const navigation = useContext(NavigationContext);
  const [typed, setTyped] = useState<Typed>();
  const [isSaved, setIsSaved] = useState(false);
  /** Same as `typed`, but up to date before the next render. */
  const latestTyped = useRef<Typed>(undefined);
  const pending = useRef<{text: string; result: Promise<boolean>}>(undefined);
  /**
   * Whether the last request failed. If only its response was lost, the server no longer has the
   * `stored` text. The next text is therefore sent even if it equals `stored`.
   */
  const hasFailed = useRef(false);
  const isOpen = useRef(true);

  const updateTyped = (next?: Typed) => {
    latestTyped.current = next;
    setTyped(next);
  };
  const handleRejection = (text: string, error: string) => {
    if (latestTyped.current?.text.trim() === text) {
      updateTyped({text, state: 'rejected', error});
    }
    if (!isOpen.current || navigation?.isFocused() === false) {
      const message = `Поле «${label}» не сохранено. ${error}`;
      dispatch(stuffActions.showToastMessage({toastType: 'error', text: message}));
    }
  };
  const sendText = (text: string) =>
    new Promise<boolean>(resolve => {
      const sender = selectUserID(getState());
      if (sender !== author) {
        // Never send the text in another user's session. If the session was lost and the field has
        // closed, tell the user that the text isn't saved.
        if (!sender && !isOpen.current) {
          handleRejection(text, 'Вы вышли из аккаунта');
        }
        resolve(false);
        return;
      }
      send(text, {
        onSuccess: () => {
          hasFailed.current = false;
          if (latestTyped.current?.text.trim() === text) {
            updateTyped(undefined);
            setIsSaved(true);
          }
          resolve(true);
        },
        onFailure: errors => {
          hasFailed.current = true;
          const [error = ''] = Object.values(flattenErrors(errors)).map(toMessage);
          handleRejection(text, error);
          resolve(false);
        },
      });
    });

  const save: Save = async () => {
    const text = latestTyped.current?.text.trim();
    const previous = pending.current;
    if (text !== undefined && text === previous?.text) {
      // This text is already being saved.
      return previous.result;
    }
    const isStored = text === stored && !previous && !hasFailed.current;
    const isForbiddenEmpty = !text && !canBeEmpty;
    if (text === undefined || isForbiddenEmpty || isStored) {
      // There is nothing to save, so show the stored value again.
      updateTyped(undefined);
      return true;
    }
    const error = getError?.(text);
    if (error) {
      handleRejection(text, error);
      return false;
    }
    updateTyped({text, state: 'saving'});
    // Wait for the previous request, so that the last text wins.
    const sent = {
      text,
      result: previous ? previous.result.then(() => sendText(text)) : sendText(text),
    };
    pending.current = sent;
    const wasSaved = await sent.result;
    if (pending.current === sent) {
      pending.current = undefined;
    }
    return wasSaved;
  };

  const latestSave = useRef(save);
  useEffect(() => {
    latestSave.current = save;
  });
  useEffect(() => {
    // Let `AutoSavePage` save this field. If the field closes, save the typed text.
    const saveLatest = () => latestSave.current();
    isOpen.current = true;
    saves?.add(saveLatest);
    return () => {
      isOpen.current = false;
      saves?.delete(saveLatest);
      if (latestTyped.current?.state === 'edited') {
        saveLatest();
      }
    };
  }, [saves]);
  useRetryWhenOnline(typed?.state === 'rejected' ? save : undefined);
  // After a lost session, save the typed text once the user has signed in again.
  useEffectWhenFocused(save, userId);

  const getStatus = () => {
    if (typed) {
      return typed.state === 'saving' ? STATUS_TEXTS.saving : '';
    }
    return isSaved ? STATUS_TEXTS.saved : '';
  };
  return {
    label: label + getStatus(),
    text: typed?.text ?? stored,
    isTyped: !!typed,
    error: typed?.error ?? '',
    change: (text: string) => {
      setIsSaved(false);
      updateTyped({text, state: 'edited'});
    },
    save,
    /** Discards the typed text. */
    forget: () => updateTyped(undefined),
  };
};
