import {startTestStore} from 'App/workers/testStore';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {Suspense} from 'react';
import {Text} from 'react-native';
import {Provider} from 'react-redux';
import {lazyScreen} from './lazyScreen';

const arrive = async () => ({default: ({name}: {name: string}) => <Text>{name}</Text>});

const open = (failures: number) => {
  const load = jest.fn(arrive);
  for (let count = 0; count < failures; count++) {
    load.mockRejectedValueOnce(new Error('offline'));
  }
  const Screen = lazyScreen(load);
  render(
    <Provider store={startTestStore({}).store}>
      <Suspense>
        <Screen name="Корзина" />
      </Suspense>
    </Provider>,
  );
};

test('a screen that fails to load once is asked for again', async () => {
  open(1);
  await screen.findByText('Корзина');
});

test('a screen that keeps failing can be tried again by hand, as often as one likes', async () => {
  open(4);
  fireEvent.press(await screen.findByText('Обновить'));
  fireEvent.press(await screen.findByText('Обновить'));
  await screen.findByText('Корзина');
});
