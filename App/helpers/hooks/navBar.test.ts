import {renderHook} from '@testing-library/react-native';
import {NavBarProvider, useNavBarBackground, useSystemBarsStyle} from './navBar';

type Situation = {hasScreen?: boolean; hasIntroduction?: boolean};

const useBars = ({hasScreen = false, hasIntroduction = false}: Situation) => {
  useSystemBarsStyle({statusBar: 'auto', navBar: 'light', isOverScreens: true}, hasIntroduction);
  useSystemBarsStyle({statusBar: 'auto', navBar: 'dark'}, hasScreen);
  return useNavBarBackground().navBar;
};

test('the system bars follow an overlay over all screens, then the screen, then the colour scheme', () => {
  const {result, rerender} = renderHook(useBars, {wrapper: NavBarProvider, initialProps: {}});
  const follow = (situation: Situation) => {
    rerender(situation);
    return result.current;
  };
  expect(follow({hasIntroduction: true})).toBe('light');
  expect(follow({hasIntroduction: true, hasScreen: true})).toBe('light');
  expect(follow({hasScreen: true})).toBe('dark');
  expect(follow({})).toBe('auto');
});
