import {Messages} from 'App/components/ui/overlays/Messages';
import {createSharedList} from 'App/helpers/hooks/createSharedList';
import {delayModals} from 'App/platform/Modal';
import {type PropsWithChildren, useLayoutEffect, useState} from 'react';
import {OpenSheets} from './OpenSheets';

const screens = createSharedList<object>();

/**
 * Wraps a screen that iOS presents over the whole app. The app's own sheets and messages would be
 * hidden behind it, so this screen renders them itself.
 */
export const CoveringScreen = ({children}: PropsWithChildren) => {
  /** Identifies this screen in `screens`. */
  const [screen] = useState(() => ({}));
  useLayoutEffect(() => {
    screens.change(all => [...all, screen]);
    // Delay modals while this screen slides in, and again while it slides out after it unmounts,
    // because iOS refuses modals during the animation.
    delayModals();
    return () => {
      screens.change(all => all.filter(other => other !== screen));
      delayModals();
    };
  }, [screen]);
  const isUppermost = screens.useEntries().at(-1) === screen;
  return (
    <>
      {children}
      {isUppermost && <OpenSheets />}
      <Messages isInSheet />
    </>
  );
};

export const useIsAppCovered = () => screens.useEntries().length > 0;
