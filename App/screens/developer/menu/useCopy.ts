import {useAppDispatch} from 'App/helpers/hooks/store';
import {copyText} from 'App/platform/clipboard';
import {stuffActions} from 'App/store/stuff';

export const useCopy = () => {
  const dispatch = useAppDispatch();
  return async (text: string, message = 'Скопировано') => {
    if (text && (await copyText(text))) {
      dispatch(stuffActions.showSnackbar({message, icon: 'Copy', iconParams: {isBig: true}}));
    }
  };
};
