import {FloatingLoader} from 'App/components/ui/loading/FloatingLoader';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useState} from 'react';

/** Only the server knows which page a link leads to: until it has answered, the one with the link shows that it was pressed. */
export const LinkLoader = () => {
  const isOpening = useAppSelector(({stuff}) => stuff.fetchingOpenUrl);
  const isFocused = useIsScreenFocused();
  const {route} = usePressOrigin();
  const [link, setLink] = useState({isOpening, isFromHere: false});
  if (link.isOpening !== isOpening) {
    setLink({isOpening, isFromHere: isOpening && isFocused});
  }
  // The search has a sign of its own.
  return link.isFromHere && isFocused && route?.name !== 'SearchContent' ? (
    <FloatingLoader isInMiddle />
  ) : null;
};
