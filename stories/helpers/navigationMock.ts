/*
 * Stands in for the navigation object: nearly all methods just log their call in the gallery, and
 * no screen ever changes. The double cast is needed because these handlers don't have the types of
 * the real methods.
 */
import type {NavigationProp, ParamListBase} from '@react-navigation/native';
import {action, noop} from './action';

/**
 * Logged methods return undefined, including `getState`, `getParent` and `addListener`, so callers
 * can't use their results.
 */
const mock = {
  navigate: action('navigation navigate'),
  getScreenProps: action('screen props'),
  push: action('navigation push'),
  goBack: action('navigation goBack'),
  actions: action('navigation actions'),
  addListener: action('navigation addListener'),
  dispatch: action('navigation dispatch'),
  getParam: action('navigation getParam'),
  // Always focused, so content that depends on focus is shown.
  isFocused: () => true,
  pop: action('navigation pop'),
  popToTop: action('navigation popToTop'),
  replace: action('navigation replace'),
  setParams: action('navigation setParams'),
  getParent: action('navigation get parent params'),
  getState: action('navigation get navigation state'),
  removeListener: action('navigation removeListener'),
  state: {
    key: '',
    routeName: '',
    route: {},
    index: 0,
    params: {isJP: false, shouldRetry: false, onRetry: noop},
    routes: [],
  },
};

/** For components that take `navigation` as a prop. Only logs the calls. */
export const navigationMock = mock as unknown as typeof mock & NavigationProp<ParamListBase>;
