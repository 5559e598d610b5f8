import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {copyText} from 'App/platform/clipboard';
import {stuffActions} from 'App/store/stuff';

export const useCopyArticleNumber = (sid?: number) => {
  const dispatch = useAppDispatch();
  const {route} = usePressOrigin();
  return async () => {
    if (await copyText(`${sid}`)) {
      IvuAnalytics.copy(route);
      dispatch(
        stuffActions.showSnackbar({
          message: 'Скопировано',
          icon: 'Copy',
          iconParams: {isBig: true},
        }),
      );
    }
  };
};
