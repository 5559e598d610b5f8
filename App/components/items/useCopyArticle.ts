import {useAppDispatch} from 'App/helpers/hooks/store';
import {copyText} from 'App/platform/clipboard';
import {stuffActions} from 'App/store/stuff';

/** Copies the number by which buyers name an item, and says so. */
export const useCopyArticle = (sid?: number) => {
  const dispatch = useAppDispatch();
  return async () => {
    const isCopied = await copyText(`${sid}`);
    if (isCopied) {
      dispatch(
        stuffActions.showSnackbar({
          message: 'Скопировано',
          icon: 'Copy',
          iconParams: {isBig: true},
        }),
      );
    }
    return isCopied;
  };
};
