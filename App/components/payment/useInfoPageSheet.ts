import {useAppDispatch, useAppStore} from 'App/helpers/hooks/store';
import {rememberPress} from 'App/navigation/rememberPage';
import {stuffActions} from 'App/store/stuff';

/** Returns a function that loads a text page of the website and then shows it in a sheet. */
export const useInfoPageSheet = () => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  return (pageId: number, onShown?: () => void) => {
    const isHere = rememberPress();
    const show = () => {
      if (!isHere()) {
        return;
      }
      const page = getState().stuff.infoPages[pageId];
      dispatch(stuffActions.showSwipeModal('HtmlView', {title: page?.title, text: page?.text}));
      onShown?.();
    };
    dispatch(stuffActions.pageTextRequest(pageId, show));
  };
};
