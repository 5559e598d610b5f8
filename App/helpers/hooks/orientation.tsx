import {deviceConfig} from 'App/config/deviceConfig';
import {updateStyles} from 'App/theme/ApplicationStyles';
import {getScreenSize} from 'App/theme/screenSize';
import {createContext, type PropsWithChildren, useContext, useEffect, useState} from 'react';
import {Dimensions, Platform, type ScaledSize} from 'react-native';

export type Orientation = {isLandscape: boolean; screen: ScaledSize};

const OrientationContext = createContext<Orientation | null>(null);

/** The height is the whole screen's, also where a keyboard or a bar takes a part of the window. */
const readOrientation = (): Orientation => {
  const window = getScreenSize();
  const {height} = Platform.OS === 'web' ? window : Dimensions.get('screen');
  return {isLandscape: window.width > window.height, screen: {...window, height}};
};

/** Tells the tree how the device is held. Phones don't follow a rotation; a browser's window changes at any time. */
export const OrientationProvider = ({children}: PropsWithChildren) => {
  const [orientation, setOrientation] = useState(readOrientation);

  useEffect(() => {
    if (!deviceConfig.isTablet && Platform.OS !== 'web') {
      return;
    }
    const subscription = Dimensions.addEventListener('change', () => {
      const next = readOrientation();
      // Shared widths first: whoever is drawn anew reads them.
      updateStyles(next.screen);
      setOrientation(next);
    });
    return () => subscription.remove();
  }, []);

  return <OrientationContext value={orientation}>{children}</OrientationContext>;
};

export const useOrientation = () => {
  const value = useContext(OrientationContext);
  if (!value) {
    throw new Error('useOrientation должен использоваться внутри OrientationProvider');
  }
  return value;
};
