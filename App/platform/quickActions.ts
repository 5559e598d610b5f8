import type {Constants} from 'App/config/Constants';
import {type Action, addListener, initial, setItems} from 'expo-quick-actions';

export type QuickAction = (typeof Constants.shortcuts)[number];
/** What is left of an action when the system hands it back. */
export type ChosenAction = {type: string; url?: string};

const toChosen = ({id, params}: Action): ChosenAction => ({
  type: id.split('|')[0] ?? id,
  url: params?.url ? String(params.url) : undefined,
});

/** The actions that a long press on the app's icon offers. */
export const quickActions = {
  /** Replaces whatever the system held. */
  install: (actions: readonly QuickAction[]) =>
    setItems(
      actions.map(({type, title, icon, userInfo, ...action}) => ({
        // Two actions are of one type, and the system tells them apart by id.
        id: `${type}|${title}`,
        title,
        subtitle: 'subtitle' in action ? action.subtitle : undefined,
        icon,
        params: {url: userInfo.url},
      })),
    ).catch(() => undefined),
  /** The action that started the app. */
  getInitial: (): ChosenAction | undefined => initial && toChosen(initial),
  subscribe: (onChoose: (action: ChosenAction) => void): (() => void) => {
    const {remove} = addListener(action => onChoose(toChosen(action)));
    return remove;
  },
};
