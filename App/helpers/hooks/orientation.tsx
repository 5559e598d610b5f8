import {deviceConfig} from 'App/config/deviceConfig';
import {updateStyles} from 'App/theme/ApplicationStyles';
import {getScreenSize} from 'App/theme/screenSize';
import {createContext, type PropsWithChildren, useContext, useEffect, useState} from 'react';
import {Dimensions, Platform, type ScaledSize} from 'react-native';

export type Orientation = {isLandscape: boolean; screen: ScaledSize};

const OrientationContext = createContext<Orientation | null>(null);

/**
 * Returns the orientation and the screen size. On phones and tablets, the height includes the parts
 * of the screen that a keyboard or a system bar covers.
 */
const readOrientation = (): Orientation => {
  const window = getScreenSize();
  const {height} = Platform.OS === 'web' ? window : Dimensions.get('screen');
  return {isLandscape: window.width > window.height, screen: {...window, height}};
};

/**
 * Provides the orientation and the screen size. They change on tablets and in browsers. Phones stay
 * in portrait.
 */
export const OrientationProvider = ({children}: PropsWithChildren) => {
  const [orientation, setOrientation] = useState(readOrientation);

  useEffect(() => {
    if (!deviceConfig.isTablet && Platform.OS !== 'web') {
      return;
    }
    const subscription = Dimensions.addEventListener('change', () => {
      const next = readOrientation();
      // Update the shared widths first, because components read them when they re-render.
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
