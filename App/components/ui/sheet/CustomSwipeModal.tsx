import {lazyPart} from 'App/helpers/lazyPart';
import {Suspense, useState} from 'react';
import type {SheetProps} from './Sheet';

export const Sheet = lazyPart(async () => (await import('./Sheet')).Sheet);

/** A panel that slides up from the screen's lower edge and follows the finger back down. Its content lives only while it can be seen. */
export const CustomSwipeModal = (props: SheetProps) => {
  const [isPresent, setIsPresent] = useState(props.visible);
  if (props.visible && !isPresent) {
    setIsPresent(true);
  }
  return (
    <Suspense>{isPresent && <Sheet {...props} onHidden={() => setIsPresent(false)} />}</Suspense>
  );
};
