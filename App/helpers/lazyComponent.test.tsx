import {act, render, screen} from '@testing-library/react-native';
import {Suspense} from 'react';
import {Text, View} from 'react-native';
import {lazyComponent} from './lazyComponent';

const Hello = ({name}: {name: string}) => <Text>{`Привет, ${name}`}</Text>;

test('a lazy component that is already loaded appears in the first render', async () => {
  const Part = lazyComponent(async () => Hello);
  await Part.load();
  render(<Part name="Аня" />);
  screen.getByText('Привет, Аня');
});

test('a lazy component that failed to load is retried automatically and then appears', async () => {
  jest.useFakeTimers();
  const load = jest.fn(async () => Hello).mockRejectedValueOnce(new Error('offline'));
  const Part = lazyComponent(load);
  const createPage = (isNeeded: boolean) => (
    <View>
      <Suspense>{isNeeded && <Part name="Аня" />}</Suspense>
    </View>
  );
  const {rerender} = render(createPage(false));
  await act(async () => rerender(createPage(true)));
  expect(screen.queryByText('Привет, Аня')).toBeNull();
  await act(() => jest.advanceTimersByTimeAsync(2000));
  screen.getByText('Привет, Аня');
  expect(load).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});
