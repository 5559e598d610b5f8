import {lazyPart} from 'App/helpers/lazyPart';
import {Suspense, useEffect, useEffectEvent, useState} from 'react';
import type {SheetProps} from './Sheet';

export const Sheet = lazyPart(async () => (await import('./Sheet')).Sheet);

type CustomSwipeModalProps = SheetProps & {
  /** The place to close a sheet that lies below: iOS leaves it standing when both go at once. */
  onGone?: () => void;
};

/** A panel that slides up from the screen's lower edge and follows the finger back down. Its content lives only while it can be seen. */
export const CustomSwipeModal = ({onGone, ...props}: CustomSwipeModalProps) => {
  const [isPresent, setIsPresent] = useState(props.visible);
  if (props.visible && !isPresent) {
    setIsPresent(true);
  }
  const tell = useEffectEvent(() => onGone?.());
  useEffect(() => (isPresent ? () => tell() : undefined), [isPresent]);
  return (
    <Suspense>{isPresent && <Sheet {...props} onHidden={() => setIsPresent(false)} />}</Suspense>
  );
};
