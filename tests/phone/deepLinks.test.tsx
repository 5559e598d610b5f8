import {Constants} from 'App/config/Constants';
import {getInstance} from 'App/navigation/navigationHandle';
import {quickActions} from 'App/platform/quickActions';
import {screen, waitFor} from '@testing-library/react-native';
import {Linking} from 'react-native';
import {startApp, tap} from './startApp';

const subscribeToLinks = jest.spyOn(Linking, 'addEventListener');
const subscribeToShortcuts = jest.spyOn(quickActions, 'subscribe');

const openLink = () => {
  for (const [, listener] of subscribeToLinks.mock.calls) {
    listener({url: 'https://www.tavimart.ru/cabinet/cart/'});
  }
};
const chooseShortcut = () => subscribeToShortcuts.mock.lastCall?.[0](Constants.shortcuts[3]);

test.each([
  ['a link', openLink],
  ['a shortcut', chooseShortcut],
])(
  '%s from outside the app opens its page and closes all sheets',
  async (_what, openFromOutside) => {
    startApp();
    await screen.findByText('Хиты продаж');
    getInstance()?.push('Category', {categoryId: 687});
    await tap(screen.findByTestId('filter'));
    await tap(screen.findAllByTestId('allButton').then(([button]) => button as never));
    await waitFor(() => expect(screen.getAllByTestId('sheet')).toHaveLength(2));
    openFromOutside();
    await waitFor(() => expect(getInstance()?.getCurrentRoute()?.name).toBe('Cart'));
    expect(screen.queryAllByTestId('sheet')).toHaveLength(0);
  },
);
