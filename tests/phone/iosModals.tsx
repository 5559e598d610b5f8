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

/** Whether a sheet, a menu or the like lies over the pages of an iPhone. */
export const isCovered = () => !!app.window;

/** The app, and the pages that its stacks have presented over it: the last one is in sight. */
let pages = [app];

/** As long as the system takes to get a window out of sight. */
const FADE_MS = 350;
/** As long as it takes to get a page in or out, which it begins a moment after React is done. */
const SLIDE_MS = 600;

let pagesRestAt = 0;
const changePages = (next: Place[]) => {
  pages = next;
  pagesRestAt = Date.now() + SLIDE_MS;
};

/**
 * Stands in for the system's windows by the rule of iPhones: over the app, and over each window, there is one other at
 * most, and whatever comes before that has gone is never seen. Such a refusal fails the test.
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
      console.error('iPhones refuse this window: another one is still there');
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
 * Stands around each page of a stack. What iPhones present lies over all that they push, also over what comes later:
 * a page that opens behind another one fails the test.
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
      console.error('iPhones open this page behind another one');
    }
  }, [opensInFront, own]);
  return (
    <PlaceContext value={own}>
      <Page {...props} />
    </PlaceContext>
  );
};
