import {renderHook} from '@testing-library/react-native';
import {NavBarProvider, useNavBarBackground, useSystemBarsStyle} from './navBar';

/** Components that request their own style: a screen, and an overlay over all screens. */
type Visible = {hasScreen?: boolean; hasOverlay?: boolean};

const useBars = ({hasScreen = false, hasOverlay = false}: Visible) => {
  useSystemBarsStyle({statusBar: 'auto', navBar: 'light', isOverScreens: true}, hasOverlay);
  useSystemBarsStyle({statusBar: 'auto', navBar: 'dark'}, hasScreen);
  return useNavBarBackground().navBar;
};

test('the style of the system bars comes from an overlay, else from the screen, else from the colour scheme', () => {
  const {result, rerender} = renderHook(useBars, {wrapper: NavBarProvider, initialProps: {}});
  const getStyle = (visible: Visible) => {
    rerender(visible);
    return result.current;
  };
  expect(getStyle({hasOverlay: true})).toBe('light');
  expect(getStyle({hasOverlay: true, hasScreen: true})).toBe('light');
  expect(getStyle({hasScreen: true})).toBe('dark');
  expect(getStyle({})).toBe('auto');
});
