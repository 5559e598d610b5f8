import {useAppStore} from 'App/helpers/hooks/store';
import type {Draft} from 'App/store/draft';
import type {FormReply} from 'App/store/formReply';
import type {RootState} from 'App/store/rootReducer';
import {useSending} from './useSending';

type Step<Values extends object> = {
  select: (state: RootState) => Draft<Values>;
  /** Has the server look at the draft; what it refuses is in the store before the answer comes here. */
  ask: (reply: FormReply) => void;
  /** Whether the buyer can mend this on the step: nothing else holds him there. */
  concerns?: (name: string) => boolean;
  onNext: () => void;
  onRefused?: (names: string[]) => void;
};

/** Leads from one step of a draft to the next, once the server has nothing against this one. */
export const useNext = <Values extends object>({
  select,
  ask,
  concerns = () => true,
  onNext,
  onRefused,
}: Step<Values>) => {
  const store = useAppStore();
  const {send, isSending, isOffline} = useSending();
  const next = () => {
    const {edition} = select(store.getState());
    const goOn = () => {
      const draft = select(store.getState());
      const wrong = Object.keys(draft.errors).filter(concerns);
      if (draft.edition !== edition) {
        return;
      }
      if (wrong.length) {
        onRefused?.(wrong);
      } else {
        onNext();
      }
    };
    send(ask, {onSuccess: goOn, onFailure: goOn});
  };
  return {
    next,
    isAsking: isSending,
    /** For the button that leads on. */
    button: {onPress: next, isLoading: isSending, disabled: isOffline},
  };
};
