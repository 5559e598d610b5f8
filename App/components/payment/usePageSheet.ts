import {useAppDispatch, useAppStore} from 'App/helpers/hooks/store';
import {notePress} from 'App/navigation/notePage';
import {stuffActions} from 'App/store/stuff';

/** Shows a page of the site in a sheet, once it has come. */
export const usePageSheet = () => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  return (pageId: number, onShown?: () => void) => {
    const isHere = notePress();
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
