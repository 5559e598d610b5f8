import {FloatingLoader} from 'App/components/ui/loading/FloatingLoader';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useState} from 'react';

/**
 * Shows a loader on the page where the user has pressed a link, while the server looks up which
 * page the link leads to.
 */
export const LinkLoader = () => {
  const isOpening = useAppSelector(({stuff}) => stuff.fetchingOpenUrl);
  const isFocused = useIsScreenFocused();
  const {route} = usePressOrigin();
  const [link, setLink] = useState({isOpening, isFromHere: false});
  // When a link starts to open, remember whether the user has pressed it on this page.
  if (link.isOpening !== isOpening) {
    setLink({isOpening, isFromHere: isOpening && isFocused});
  }
  // The search page shows its own loader.
  return link.isFromHere && isFocused && route?.name !== 'SearchContent' ? (
    <FloatingLoader isInMiddle />
  ) : null;
};
