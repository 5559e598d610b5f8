import {renderInApp} from 'App/components/renderInApp';
import {startTestStore} from 'App/workers/testStore';
import {NavigationContext} from '@react-navigation/native';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import type {ContextType} from 'react';
import {Text} from 'react-native';
import {lazyScreen, loadFirstScreen} from './lazyScreen';

const loadCode = async () => ({default: ({name}: {name: string}) => <Text>{name}</Text>});

/** Opens a screen whose code fails to load `failures` times. */
const open = ({failures}: {failures: number}) => {
  const load = jest.fn(loadCode);
  for (let count = 0; count < failures; count++) {
    load.mockRejectedValueOnce(new Error('offline'));
  }
  const Screen = lazyScreen(load);
  renderInApp(<Screen name="Корзина" />, {store: startTestStore({}).store});
  return load;
};

test('if the code of a screen fails to load once, it is requested again automatically', async () => {
  open({failures: 1});
  await screen.findByText('Корзина');
});

test('if the code of a screen keeps failing, the user can retry as often as they like', async () => {
  const load = open({failures: 4});
  for (const attempts of [2, 4]) {
    await waitFor(() => expect(load).toHaveBeenCalledTimes(attempts));
    fireEvent.press(await screen.findByText('Обновить'));
  }
  await screen.findByText('Корзина');
});

test('while the page that the app opened with is loading, a screen underneath loads only if the user goes back to it', async () => {
  loadFirstScreen(() => new Promise(() => undefined));
  const load = jest.fn(loadCode);
  const Screen = lazyScreen(load);
  const goBack = jest.fn();
  const navigation = {
    isFocused: () => false,
    addListener: (_type: string, listen: () => void) => goBack.mockImplementation(listen),
  } as unknown as ContextType<typeof NavigationContext>;
  renderInApp(
    <NavigationContext.Provider value={navigation}>
      <Screen name="Профиль" />
    </NavigationContext.Provider>,
    {store: startTestStore({}).store},
  );
  expect(load).not.toHaveBeenCalled();
  await act(async () => goBack());
  await screen.findByText('Профиль');
  loadFirstScreen();
});
