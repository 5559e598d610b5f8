import {GestureHandlerRootView} from 'react-native-gesture-handler';

/** Phones recognise gestures only in here; browsers anywhere. */
export const GestureRoot = GestureHandlerRootView;
