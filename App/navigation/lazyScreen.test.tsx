import {renderInApp} from 'App/components/renderInApp';
import {startTestStore} from 'App/workers/testStore';
import {fireEvent, screen, waitFor} from '@testing-library/react-native';
import {Text} from 'react-native';
import {lazyScreen} from './lazyScreen';

const arrive = async () => ({default: ({name}: {name: string}) => <Text>{name}</Text>});

const open = (failures: number) => {
  const load = jest.fn(arrive);
  for (let count = 0; count < failures; count++) {
    load.mockRejectedValueOnce(new Error('offline'));
  }
  const Screen = lazyScreen(load);
  renderInApp(<Screen name="Корзина" />, {store: startTestStore({}).store});
  return load;
};

test('a screen that fails to load once is asked for again', async () => {
  open(1);
  await screen.findByText('Корзина');
});

test('a screen that keeps failing can be tried again by hand, as often as one likes', async () => {
  const load = open(4);
  for (const attempts of [2, 4]) {
    await waitFor(() => expect(load).toHaveBeenCalledTimes(attempts));
    fireEvent.press(await screen.findByText('Обновить'));
  }
  await screen.findByText('Корзина');
});
