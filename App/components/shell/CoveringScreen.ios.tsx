import {Messages} from 'App/components/ui/overlays/Messages';
import {createSharedList} from 'App/helpers/hooks/createSharedList';
import {holdWindows} from 'App/platform/Modal';
import {type PropsWithChildren, useLayoutEffect, useState} from 'react';
import {OpenSheet} from './OpenSheet';

const screens = createSharedList<object>();

/** Nothing of the app itself is seen over such a screen, nor opens there: it has its own sheet and messages. */
export const CoveringScreen = ({children}: PropsWithChildren) => {
  const [screen] = useState(() => ({}));
  useLayoutEffect(() => {
    screens.change(all => [...all, screen]);
    holdWindows();
    return () => {
      screens.change(all => all.filter(other => other !== screen));
      holdWindows();
    };
  }, [screen]);
  const isUppermost = screens.useEntries().at(-1) === screen;
  return (
    <>
      {children}
      {isUppermost && <OpenSheet />}
      <Messages isInSheet />
    </>
  );
};

export const useIsAppCovered = () => screens.useEntries().length > 0;
