import {useSystemBarsStyle} from 'App/helpers/hooks/navBar';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';

/** Keeps the system's bars readable over the camera's picture. */
export const useLightBarsStyle = () =>
  useSystemBarsStyle({statusBar: 'light', navBar: 'light'}, useIsScreenFocused());
