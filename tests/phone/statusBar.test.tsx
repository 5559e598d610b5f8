import './persistedLightTheme';
import {getInstance} from 'App/navigation/navigationHandle';
import {screen, waitFor} from '@testing-library/react-native';
import {Platform, StatusBar} from 'react-native';
import {startApp, tap} from './startApp';

/**
 * Returns the styles that are set for the status bar. On iOS, each native screen has its own. The
 * app must set the same style on all of them, whichever is visible.
 */
const getStyles = () => {
  if (Platform.OS === 'android') {
    return screen.UNSAFE_getAllByType(StatusBar).map(({props}) => props.barStyle);
  }
  const pages = screen.UNSAFE_root.findAll(({type}) => /^RNS(Modal)?Screen$/.test(String(type)));
  return [...new Set(pages.map(({props}) => `${props.statusBarStyle}-content`))];
};

const DARK_PAGE = ['light-content'];
const LIGHT_PAGE = ['dark-content'];

test('the status bar is readable on each page, even if the phone is in dark mode and the app in light mode', async () => {
  startApp();
  await screen.findByText('Обновить');
  expect(getStyles()).toEqual(LIGHT_PAGE);
  Object.assign(globalThis, {sampleAnswers: {}});
  await tap(screen.findByText('Обновить'));
  await screen.findByText('Хиты продаж');
  await waitFor(() => expect(getStyles()).toEqual(DARK_PAGE));
  getInstance()?.push('Category', {categoryId: 687});
  await waitFor(() => expect(getStyles()).toEqual(LIGHT_PAGE));
  getInstance()?.navigate('Story', {screen: 'Story', params: {page: 0}});
  await waitFor(() => expect(getStyles()).toEqual(DARK_PAGE));
  // On top of a story, iOS opens this page as a modal. The status bar must change there, too.
  getInstance()?.push('ItemView', {itemId: 3500140});
  await screen.findByLabelText('3d');
  await waitFor(() => expect(getStyles()).toEqual(LIGHT_PAGE));
});
