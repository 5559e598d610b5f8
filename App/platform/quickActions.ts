import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {type Action, addListener, initial, setItems} from 'expo-quick-actions';

export type QuickAction = (typeof Constants.shortcuts)[number];

/** On iOS the system's own symbols stand beside its own actions; Android has the app's pictures under these names. */
const SYMBOLS = {
  search: 'symbol:magnifyingglass',
  catalog: 'symbol:square.grid.2x2',
  wish: 'symbol:heart',
  cart: 'symbol:bag',
};

const toId = ({type, title}: QuickAction) => `${type}|${title}`;

/** Another app can hand over an action of its own making; only the app's own count. */
const findOwn = (action?: Action): QuickAction | undefined =>
  Constants.shortcuts.find(shortcut => toId(shortcut) === action?.id);

/** Chosen before anybody could carry it out, such as the one that started the app. */
let waiting = findOwn(initial);
let carryOut: ((action: QuickAction) => void) | undefined;

const choose = (action: Action) => {
  const own = findOwn(action);
  if (own && carryOut) {
    carryOut(own);
  } else {
    waiting = own ?? waiting;
  }
};

/** The actions that a long press on the app's icon offers. */
export const quickActions = {
  /** Replaces whatever the system held, and listens from now on. */
  install: async () => {
    addListener(choose);
    await setItems(
      Constants.shortcuts.map(shortcut => ({
        // Two actions are of one type, and the system tells them apart by id.
        id: toId(shortcut),
        title: shortcut.title,
        subtitle: 'subtitle' in shortcut ? shortcut.subtitle : undefined,
        icon: deviceConfig.isIOS ? SYMBOLS[shortcut.icon] : shortcut.icon,
      })),
    ).catch(() => undefined);
  },
  /** Hands over what the user chooses, and first the last choice that still waits. */
  follow: (onChoose: (action: QuickAction) => void): (() => void) => {
    carryOut = onChoose;
    if (waiting) {
      onChoose(waiting);
      waiting = undefined;
    }
    return () => {
      carryOut = undefined;
    };
  },
};
