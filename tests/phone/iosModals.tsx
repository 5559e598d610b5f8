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

type Layer = {modal?: Layer};

const app: Layer = {};
const LayerContext = createContext(app);

/** Whether a sheet, a menu or another modal covers the app on iOS. */
export const isCovered = () => !!app.modal;

/** The app, and the screens that iOS has presented in front of it. The last one is visible. */
let pages = [app];

/** Time that iOS takes to close a modal. */
const FADE_MS = 350;
/** Time that iOS takes to slide a screen in or out, including the moment before it starts. */
const SLIDE_MS = 600;

let pagesStopAt = 0;
const changePages = (next: Layer[]) => {
  pages = next;
  pagesStopAt = Date.now() + SLIDE_MS;
};

/**
 * Mocks modals with the rule of iOS: the app, and each modal, can have only one modal in front. If
 * a second one opens before the first has closed, iOS never shows it, so the test fails.
 */
export const Modal = ({visible = true, animationType = 'none', children, ...props}: ModalProps) => {
  const parent = useContext(LayerContext);
  const [layer] = useState<Layer>({});
  useLayoutEffect(() => {
    if (!visible || Platform.OS !== 'ios') {
      return undefined;
    }
    const isUnderPage = pages.includes(parent) && pages.at(-1) !== parent;
    if (parent.modal || isUnderPage || Date.now() < pagesStopAt) {
      console.error('iOS would not show this modal: another one is still open');
    }
    parent.modal = layer;
    const removeModal = () => {
      if (parent.modal === layer) {
        parent.modal = undefined;
      }
    };
    return () => void setTimeout(removeModal, animationType === 'none' ? 0 : FADE_MS);
  }, [visible, parent, layer, animationType]);
  return visible ? (
    <LayerContext value={layer}>{createElement('Modal', props, children)}</LayerContext>
  ) : null;
};

type PageProps = Parameters<typeof ScreenStackItem>[0];

/**
 * Wraps each screen of a stack. On iOS, presented screens cover all pushed ones, even those that
 * open later. The test fails if a screen opens behind another one.
 */
export const wrapScreen = (Page: typeof ScreenStackItem) => (props: PageProps) => {
  const parent = useContext(LayerContext);
  const isPresented = Platform.OS === 'ios' && props.stackPresentation !== 'push';
  const [layer] = useState<Layer>(isPresented ? {} : parent);
  const [opensInFront] = useState(!props['aria-hidden']);
  useLayoutEffect(() => {
    if (isPresented) {
      changePages([...pages, layer]);
      return () => changePages(pages.filter(other => other !== layer));
    }
  }, [isPresented, layer]);
  useEffect(() => {
    if (opensInFront && pages.at(-1) !== layer) {
      console.error('iOS would open this screen behind another one');
    }
  }, [opensInFront, layer]);
  return (
    <LayerContext value={layer}>
      <Page {...props} />
    </LayerContext>
  );
};
