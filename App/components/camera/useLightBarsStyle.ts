import {useSystemBarsStyle} from 'App/helpers/hooks/navBar';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';

/**
 * Shows light icons in the status bar and the navigation bar, so that they stay readable over the
 * camera's picture.
 */
export const useLightBarsStyle = () =>
  useSystemBarsStyle({statusBar: 'light', navBar: 'light'}, useIsScreenFocused());
