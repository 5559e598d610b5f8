import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {useHasUnmounted} from 'App/helpers/hooks/useHasUnmounted';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {flattenErrors, toMessage} from 'App/helpers/server/errors';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {stuffActions} from 'App/store/stuff';
import {selectUserID} from 'App/store/user';
import {NavigationContext} from '@react-navigation/native';
import {createContext, useContext, useEffect, useRef, useState} from 'react';
import {useLatestState} from './useLatestState';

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
  send: (text: string, reply: FormCallbacks<Answer>) => void;
  /** Returns an error message if the text is invalid. The text is then not sent. */
  getError?: (text: string) => string | undefined;
  /** Whether an empty text can be saved. If not, emptying the field restores the stored value. */
  canBeEmpty?: boolean;
};

const getStatusText = (typed: Typed | undefined, isSaved: boolean) => {
  if (typed) {
    return typed.state === 'saving' ? ' · сохраняем…' : '';
  }
  return isSaved ? ' · сохранено' : '';
};

/**
 * Returns a function that shows a toast about a rejected text if the field has closed or is on a
 * page that isn't focused.
 */
const useRejectionToast = (label: string, hasClosed: () => boolean) => {
  const {dispatch} = useAppStore();
  const navigation = useContext(NavigationContext);
  return (error: string) => {
    if (hasClosed() || navigation?.isFocused() === false) {
      const text = `Поле «${label}» не сохранено. ${error}`;
      dispatch(stuffActions.showToastMessage({toastType: 'error', text}));
    }
  };
};

/**
 * Registers the field's `save` with the `AutoSavePage` around it. Also saves unsaved text when the
 * field closes.
 */
const useSaveWithPage = (save: Save, hasUnsavedText: () => boolean) => {
  const saves = useContext(AutoSaveContext);
  const latest = useRef({save, hasUnsavedText});
  useEffect(() => {
    latest.current = {save, hasUnsavedText};
  });
  useEffect(() => {
    const saveLatest = () => latest.current.save();
    saves?.add(saveLatest);
    return () => {
      saves?.delete(saveLatest);
      if (latest.current.hasUnsavedText()) {
        saveLatest();
      }
    };
  }, [saves]);
};

/**
 * Sends one text after another, so that the last one wins. `sendText` resolves to whether the text
 * was saved.
 */
const useSendQueue = (sendText: (text: string) => Promise<boolean>) => {
  const last = useRef<{text: string; result: Promise<boolean>}>(undefined);
  return {
    /** Returns the last text and its result, or undefined if no text is being saved. */
    getPending: () => last.current,
    add: async (text: string) => {
      const previous = last.current;
      const result = previous ? previous.result.then(() => sendText(text)) : sendText(text);
      const sent = {text, result};
      last.current = sent;
      const wasSaved = await result;
      if (last.current === sent) {
        last.current = undefined;
      }
      return wasSaved;
    },
  };
};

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
  const {getState} = useAppStore();
  const userId = useAppSelector(selectUserID);
  /** User who opened the field. */
  const [author] = useState(userId);
  const [typed, setTyped, getTyped] = useLatestState<Typed | undefined>(undefined);
  const [isSaved, setIsSaved] = useState(false);
  /**
   * Whether the last request failed. The server may have saved its text anyway, so `stored` may be
   * stale. The next text is therefore sent even if it equals `stored`.
   */
  const hasFailed = useRef(false);
  // Call this hook before `useSaveWithPage`. Cleanups run in the same order, so `hasClosed` already
  // returns true when a closing field saves its text.
  const hasClosed = useHasUnmounted();
  const showRejectionAfterLeaving = useRejectionToast(label, hasClosed);

  /** Whether the field still contains this text. The user may have edited it in the meantime. */
  const isInField = (text: string) => getTyped()?.text.trim() === text;

  const handleRejection = (text: string, error: string) => {
    if (isInField(text)) {
      setTyped({text, state: 'rejected', error});
    }
    showRejectionAfterLeaving(error);
  };
  /** Resolves to whether the server has saved the text. */
  const sendToServer = (text: string) =>
    new Promise<boolean>(resolve =>
      send(text, {
        onSuccess: () => {
          hasFailed.current = false;
          if (isInField(text)) {
            setTyped(undefined);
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
      }),
    );
  /** Sends the text, but never in another user's session. */
  const sendAsAuthor = (text: string) => {
    const sender = selectUserID(getState());
    if (sender === author) {
      return sendToServer(text);
    }
    if (!sender && hasClosed()) {
      // After a lost session, a closed field can't save its text later, so tell the user.
      handleRejection(text, 'Вы вышли из аккаунта');
    }
    return Promise.resolve(false);
  };
  const queue = useSendQueue(sendAsAuthor);

  const save: Save = async () => {
    const text = getTyped()?.text.trim();
    if (text === undefined) {
      return true;
    }
    const pending = queue.getPending();
    if (text === pending?.text) {
      // This text is already being saved.
      return pending.result;
    }
    const isOnServer = text === stored && !pending && !hasFailed.current;
    const isForbiddenEmpty = !text && !canBeEmpty;
    if (isOnServer || isForbiddenEmpty) {
      // There is nothing to save, so show the stored value again.
      setTyped(undefined);
      return true;
    }
    const error = getError?.(text);
    if (error) {
      handleRejection(text, error);
      return false;
    }
    setTyped({text, state: 'saving'});
    return queue.add(text);
  };

  useSaveWithPage(save, () => getTyped()?.state === 'edited');
  useRetryWhenOnline(typed?.state === 'rejected' ? save : undefined);
  // After a lost session, save the typed text once the user has signed in again.
  useEffectWhenFocused(save, userId);

  return {
    label: label + getStatusText(typed, isSaved),
    text: typed?.text ?? stored,
    isTyped: !!typed,
    error: typed?.error ?? '',
    change: (text: string) => {
      setIsSaved(false);
      setTyped({text, state: 'edited'});
    },
    save,
    /** Discards the typed text. */
    forget: () => setTyped(undefined),
  };
};
