import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {type Action, addListener, initial, setItems} from 'expo-quick-actions';

export type QuickAction = (typeof Constants.shortcuts)[number];

/** System symbols for iOS. Android uses the app's own images with these names. */
const SYMBOLS = {
  search: 'symbol:magnifyingglass',
  catalog: 'symbol:square.grid.2x2',
  wish: 'symbol:heart',
  cart: 'symbol:bag',
};

const toId = ({type, title}: QuickAction) => `${type}|${title}`;

/** Returns the app's own shortcut for this action, because other apps can send invented actions. */
const findShortcut = (action?: Action): QuickAction | undefined =>
  Constants.shortcuts.find(shortcut => toId(shortcut) === action?.id);

/**
 * Action that was chosen before the app could handle it, for example the one that started the app.
 */
let pendingShortcut = findShortcut(initial);
let handleShortcut: ((action: QuickAction) => void) | undefined;

const handleAction = (action: Action) => {
  const shortcut = findShortcut(action);
  if (shortcut && handleShortcut) {
    handleShortcut(shortcut);
  } else {
    // An invalid action doesn't replace a pending one.
    pendingShortcut = shortcut ?? pendingShortcut;
  }
};

/** Shortcuts in the menu that opens with a long press on the app icon. */
export const quickActions = {
  /** Replaces the shortcuts that the system has stored, and starts to listen for presses. */
  install: async () => {
    addListener(handleAction);
    await setItems(
      Constants.shortcuts.map(shortcut => ({
        // Don't use `type` as the id, because two shortcuts share one.
        id: toId(shortcut),
        title: shortcut.title,
        subtitle: 'subtitle' in shortcut ? shortcut.subtitle : undefined,
        icon: deviceConfig.isIOS ? SYMBOLS[shortcut.icon] : shortcut.icon,
      })),
    ).catch(() => undefined);
  },
  /**
   * Calls `onChoose` for each shortcut that the user presses, and at once if one is still waiting.
   */
  subscribe: (onChoose: (action: QuickAction) => void): (() => void) => {
    handleShortcut = onChoose;
    if (pendingShortcut) {
      onChoose(pendingShortcut);
      pendingShortcut = undefined;
    }
    return () => {
      handleShortcut = undefined;
    };
  },
};
