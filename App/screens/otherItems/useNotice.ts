import {getHtmlText} from 'App/components/ui/html/getHtmlText';
import {getNoticeKind} from 'App/helpers/cart/noticeKind';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {cartActions} from 'App/store/cart';
import {getCartNoticeData, getCartNoticeText} from 'App/store/cart/notices';
import {stuffActions} from 'App/store/stuff';
import {useEffect, useState} from 'react';

/** Loads a page of the website, and returns its text without HTML. */
const usePageText = (pageId?: number) => {
  const dispatch = useAppDispatch();
  const page = useAppSelector(({stuff}) => (pageId ? stuff.infoPages[pageId] : undefined));
  useEffect(() => {
    if (pageId) {
      dispatch(stuffActions.pageTextRequest(pageId));
      return () => void dispatch(stuffActions.clearPageText(pageId));
    }
  }, [dispatch, pageId]);
  return getHtmlText(page?.text ?? '');
};

const useHasDisappeared = (isVisible: boolean) => {
  const [wasVisible, setWasVisible] = useState(false);
  if (isVisible && !wasVisible) {
    setWasVisible(true);
  }
  return wasVisible && !isVisible;
};

/**
 * Returns the content of a notice, and loads the notice if it is missing. If the user can fix its
 * cause, the notice also reloads when the cart changes.
 */
export const useNotice = (noticeType: string) => {
  const dispatch = useAppDispatch();
  const kind = getNoticeKind(noticeType);
  const noticeText = useAppSelector(state => getCartNoticeText(state, noticeType));
  const data = useAppSelector(state => getCartNoticeData(state, noticeType));
  const {selectionWeight: weight, sum} = useAppSelector(({cart}) => cart.info);
  const pageText = usePageText(kind.pageId);
  const serverText = kind.pageId ? pageText : noticeText;
  const hasDisappeared = useHasDisappeared(!!noticeText);

  // biome-ignore lint/correctness/useExhaustiveDependencies: reload when the weight or the sum of the cart changes
  useEffect(() => {
    if (kind.isFixable || !noticeText) {
      dispatch(cartActions.getCartNoticesRequest());
    }
  }, [dispatch, weight, sum]);

  return {
    kind,
    text: kind.text ?? serverText,
    weight: kind.row === 'pyrotechnics' ? weight : undefined,
    data,
    isResolved: !!kind.isFixable && hasDisappeared,
  };
};
