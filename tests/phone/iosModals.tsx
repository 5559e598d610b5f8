import {
  createContext,
  createElement,
  useContext,
  useEffect,
  useLayoutEffect,
  useState,
} from 'react';
import {type ModalProps, Platform} from 'react-native';
import type {ScreenStackItem} from 'react-native-screens';

type Place = {window?: Place};

const app: Place = {};
const PlaceContext = createContext(app);

/** Whether a sheet, a menu or another modal covers the app on iOS. */
export const isCovered = () => !!app.window;

/** The app, and the screens that iOS has presented in front of it. The last one is visible. */
let pages = [app];

/** Time that iOS takes to close a modal. */
const FADE_MS = 350;
/** Time that iOS takes to slide a screen in or out, including the moment before it starts. */
const SLIDE_MS = 600;

let pagesRestAt = 0;
const changePages = (next: Place[]) => {
  pages = next;
  pagesRestAt = Date.now() + SLIDE_MS;
};

/**
 * Mocks modals with the rule of iOS: the app, and each modal, can have only one modal in front. iOS
 * never shows another one that opens before the first has closed, so that fails the test.
 */
export const Modal = ({visible = true, animationType = 'none', children, ...props}: ModalProps) => {
  const place = useContext(PlaceContext);
  const [own] = useState<Place>({});
  useLayoutEffect(() => {
    if (!visible || Platform.OS !== 'ios') {
      return undefined;
    }
    const isUnderPage = pages.includes(place) && pages.at(-1) !== place;
    if (place.window || isUnderPage || Date.now() < pagesRestAt) {
      console.error('iOS would not show this modal: another one is still open');
    }
    place.window = own;
    const leave = () => {
      if (place.window === own) {
        place.window = undefined;
      }
    };
    return () => void setTimeout(leave, animationType === 'none' ? 0 : FADE_MS);
  }, [visible, place, own, animationType]);
  return visible ? (
    <PlaceContext value={own}>{createElement('Modal', props, children)}</PlaceContext>
  ) : null;
};

type PageProps = Parameters<typeof ScreenStackItem>[0];

/**
 * Wraps each screen of a stack. On iOS, presented screens cover all pushed ones, even those that
 * open later. The test fails if a screen opens behind another one.
 */
export const wrapScreen = (Page: typeof ScreenStackItem) => (props: PageProps) => {
  const place = useContext(PlaceContext);
  const isPresented = Platform.OS === 'ios' && props.stackPresentation !== 'push';
  const [own] = useState<Place>(isPresented ? {} : place);
  const [opensInFront] = useState(!props['aria-hidden']);
  useLayoutEffect(() => {
    if (isPresented) {
      changePages([...pages, own]);
      return () => changePages(pages.filter(other => other !== own));
    }
  }, [isPresented, own]);
  useEffect(() => {
    if (opensInFront && pages.at(-1) !== own) {
      console.error('iOS would open this screen behind another one');
    }
  }, [opensInFront, own]);
  return (
    <PlaceContext value={own}>
      <Page {...props} />
    </PlaceContext>
  );
};
