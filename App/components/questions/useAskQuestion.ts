import {getAuthDialogAction} from 'App/helpers/app/dialogs';
import {useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {selectUser} from 'App/store/user';

/** Opens the form for a question about an item; a guest signs in first. */
export const useAskQuestion = () => {
  const {getState} = useAppStore();
  return (itemId: number) => {
    const navigation = getInstance();
    const ask = () => navigation?.push('CreateQuestion', {itemId});
    if (selectUser(getState())) {
      ask();
    } else if (navigation) {
      const text = 'Чтобы оставить вопрос, войдите или зарегистрируйтесь';
      getAuthDialogAction(navigation, undefined, undefined, text, ask);
    }
  };
};
