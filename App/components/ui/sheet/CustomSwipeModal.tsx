import {IsVisibleContext} from 'App/helpers/hooks/useIsScreenFocused';
import {lazyComponent} from 'App/helpers/lazyComponent';
import {Suspense, useContext, useEffect, useEffectEvent, useState} from 'react';
import type {SheetProps} from './Sheet';

export const Sheet = lazyComponent(async () => (await import('./Sheet')).Sheet);

type CustomSwipeModalProps = SheetProps & {
  /**
   * Called when the sheet has disappeared. If another sheet is underneath, close it here, because
   * iOS can't close both at once.
   */
  onClosed?: () => void;
};

/**
 * Sheet that slides up from the bottom of the screen and can be swiped down. Its content is mounted
 * only while the sheet is visible.
 */
export const CustomSwipeModal = ({onClosed, ...props}: CustomSwipeModalProps) => {
  // After a lost session, `ProtectedForm` hides the form until the user signs in again. Also hide
  // the form's sheets.
  const visible = useContext(IsVisibleContext) && props.visible;
  /** Stays true until the closing animation has ended. */
  const [isMounted, setIsMounted] = useState(visible);
  if (visible && !isMounted) {
    setIsMounted(true);
  }
  const reportClosed = useEffectEvent(() => onClosed?.());
  // Report the closing in the cleanup, which also runs if the parent is unmounted before the sheet
  // has closed.
  useEffect(() => (isMounted ? () => reportClosed() : undefined), [isMounted]);
  return (
    <Suspense>
      {isMounted && <Sheet {...props} visible={visible} onHidden={() => setIsMounted(false)} />}
    </Suspense>
  );
};
