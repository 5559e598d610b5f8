import {useBarsStyle} from 'App/helpers/hooks/navBar';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';

/** Keeps the system's bars readable over the camera's picture. */
export const useDarkBars = () =>
  useBarsStyle({statusBar: 'light', navBar: 'light'}, useIsScreenInSight());
