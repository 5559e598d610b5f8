import {getAuthDialogAction} from 'App/components/auth/getAuthDialogAction';
import {useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {selectUser} from 'App/store/user';

export const useAskQuestion = () => {
  const {getState} = useAppStore();
  return (itemId: number) => {
    const ask = () => getInstance()?.push('CreateQuestion', {itemId});
    if (selectUser(getState())) {
      ask();
    } else {
      getAuthDialogAction('Чтобы оставить вопрос, войдите или зарегистрируйтесь', ask);
    }
  };
};
