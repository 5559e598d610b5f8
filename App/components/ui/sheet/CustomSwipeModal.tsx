import {IsVisibleContext} from 'App/helpers/hooks/useIsScreenFocused';
import {lazyComponent} from 'App/helpers/lazyComponent';
import {Suspense, useContext, useEffect, useEffectEvent, useState} from 'react';
import type {SheetProps} from './Sheet';

export const Sheet = lazyComponent(async () => (await import('./Sheet')).Sheet);

type CustomSwipeModalProps = SheetProps & {
  /** The place to close a sheet that lies below: iOS leaves it standing when both go at once. */
  onGone?: () => void;
};

/** A panel that slides up from the screen's lower edge and follows the finger back down. Its content lives only while it can be seen. */
export const CustomSwipeModal = ({onGone, ...props}: CustomSwipeModalProps) => {
  // It goes with the form that it belongs to, and comes back with it.
  const visible = useContext(IsVisibleContext) && props.visible;
  const [isPresent, setIsPresent] = useState(visible);
  if (visible && !isPresent) {
    setIsPresent(true);
  }
  const tell = useEffectEvent(() => onGone?.());
  useEffect(() => (isPresent ? () => tell() : undefined), [isPresent]);
  return (
    <Suspense>
      {isPresent && <Sheet {...props} visible={visible} onHidden={() => setIsPresent(false)} />}
    </Suspense>
  );
};
