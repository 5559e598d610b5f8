import {useAppDispatch, useAppStore} from 'App/helpers/hooks/store';
import {toText} from 'App/helpers/server/answers';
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
      const text = toText(page?.description ?? page?.content);
      dispatch(stuffActions.showSwipeModal('HtmlView', {title: page?.title, text}));
      onShown?.();
    };
    dispatch(stuffActions.pageTextRequest(pageId, show));
  };
};
