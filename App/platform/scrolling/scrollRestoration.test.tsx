import {renderInApp} from 'App/components/renderInApp';
import {NavigationContext} from '@react-navigation/native';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {range} from 'es-toolkit/math/range';
import {delay} from 'es-toolkit/promise/delay';
import type {ContextType} from 'react';
import {ScrollView, Text} from 'react-native';
import {FlashList} from './lists';

jest.mock('./scrollRestoration', () => require('./scrollRestoration.android'));

test('on Android, if a list gets a new first row while another page covers it, the same rows stay in view', async () => {
  const listeners: Record<string, () => void> = {};
  const navigation = {
    addListener: (event: string, listener: () => void) => {
      listeners[event] = listener;
      return () => undefined;
    },
  } as unknown as ContextType<typeof NavigationContext>;
  const createList = (rows: number[]) => (
    <NavigationContext value={navigation}>
      <FlashList
        data={rows}
        keyExtractor={String}
        renderItem={({item}) => <Text>{`Товар ${item}`}</Text>}
        testID="list"
      />
    </NavigationContext>
  );
  const {rerender} = renderInApp(createList(range(50)));
  const list = screen.getByTestId('list');
  fireEvent.scroll(list, {nativeEvent: {contentOffset: {x: 0, y: 1000}}});
  const scrollTo = jest.spyOn(screen.UNSAFE_getByType(ScrollView).instance, 'scrollTo');
  act(() => listeners.blur?.());
  act(() => listeners.focus?.());
  await act(() => delay(50));
  expect(scrollTo).not.toHaveBeenCalled();
  act(() => listeners.blur?.());
  rerender(createList([-1, ...range(50)]));
  act(() => listeners.focus?.());
  // A list in a tab scrolls automatically in the next frame. Scrolling before that would move it
  // twice.
  expect(scrollTo).not.toHaveBeenCalled();
  await waitFor(() => expect(scrollTo.mock.calls).toEqual([[{x: 0, y: 1100, animated: false}]]));
});
