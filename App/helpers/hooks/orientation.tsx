import {deviceConfig} from 'App/config/deviceConfig';
import {updateStyles} from 'App/theme/ApplicationStyles';
import {getScreenSize} from 'App/theme/screenSize';
import {
  type ComponentType,
  createContext,
  type PropsWithChildren,
  useContext,
  useEffect,
  useRef,
  useState,
} from 'react';
import {Dimensions, Platform, type ScaledSize} from 'react-native';

export type Orientation = {isLandscape: boolean; screen: ScaledSize};
type Subscriber = (orientation: Orientation) => void;
type OrientationValue = Orientation & {subscribe: (subscriber: Subscriber) => () => void};

const OrientationContext = createContext<OrientationValue | null>(null);

/** The height is the whole screen's, also where a keyboard or a bar takes a part of the window. */
const readOrientation = (): Orientation => {
  const window = getScreenSize();
  const {height} = Platform.OS === 'web' ? window : Dimensions.get('screen');
  return {isLandscape: window.width > window.height, screen: {...window, height}};
};

/** Tells the tree how the device is held. Phones don't follow a rotation; a browser's window changes at any time. */
export const OrientationProvider = ({children}: PropsWithChildren) => {
  const [orientation, setOrientation] = useState(readOrientation);
  const subscribers = useRef<Subscriber[]>([]);

  useEffect(() => {
    if (!deviceConfig.isTablet && Platform.OS !== 'web') {
      return;
    }
    const subscription = Dimensions.addEventListener('change', () => {
      const next = readOrientation();
      // Shared widths first: whoever hears of the rotation reads them.
      updateStyles(next.screen);
      setOrientation(next);
      for (const subscriber of [...subscribers.current]) {
        subscriber(next);
      }
    });
    return () => subscription.remove();
  }, []);

  const subscribe = (subscriber: Subscriber) => {
    subscribers.current.push(subscriber);
    return () => {
      subscribers.current = subscribers.current.filter(other => other !== subscriber);
    };
  };
  return <OrientationContext value={{...orientation, subscribe}}>{children}</OrientationContext>;
};

export const useOrientation = () => {
  const value = useContext(OrientationContext);
  if (!value) {
    throw new Error('useOrientation должен использоваться внутри OrientationProvider');
  }
  return value;
};

/** Calls back on each rotation, before anything is drawn anew. Pass a stable callback. */
export const useOrientationEffect = (callback: Subscriber) => {
  const {subscribe} = useOrientation();
  useEffect(() => subscribe(callback), [subscribe, callback]);
};

export const withOrientation =
  <Props extends Partial<Orientation>>(Component: ComponentType<Props>) =>
  (props: Omit<Props, keyof Orientation>) => {
    const {screen, isLandscape} = useOrientation();
    return <Component {...(props as Props)} screen={screen} isLandscape={isLandscape} />;
  };
