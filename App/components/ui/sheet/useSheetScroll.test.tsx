import {renderInApp} from 'App/components/renderInApp';
import {act} from '@testing-library/react-native';
import {Text} from 'react-native';
import {DockedSheet} from './DockedSheet';
import {SheetScrollView} from './SheetScrollView';
import {useDockedSheet} from './useDockedSheet';

const {default: gestures} = jest.requireMock(
  'react-native-gesture-handler/lib/commonjs/RNGestureHandlerModule',
);

const Page = ({isPointOpen = false}) => (
  <DockedSheet sheet={useDockedSheet(room => [100, room])} label="Пункты выдачи">
    <SheetScrollView>
      <Text>Список</Text>
    </SheetScrollView>
    {isPointOpen && (
      <SheetScrollView>
        <Text>Пункт</Text>
      </SheetScrollView>
    )}
  </DockedSheet>
);

test('dragging a sheet never interrupts its scroll views, even after one of them was added or removed', async () => {
  const scrollGestures = new Set<number>();
  let simultaneous: number[] = [];
  jest
    .spyOn(gestures, 'createGestureHandler')
    .mockImplementation(
      (name, tag) => name === 'NativeViewGestureHandler' && scrollGestures.add(tag as number),
    );
  jest
    .spyOn(gestures, 'dropGestureHandler')
    .mockImplementation(tag => scrollGestures.delete(tag as number));
  jest.spyOn(gestures, 'updateGestureHandler').mockImplementation((tag, config) => {
    if (!scrollGestures.has(tag as number)) {
      simultaneous = (config as {simultaneousHandlers: number[]}).simultaneousHandlers;
    }
  });
  const settle = () => act(async () => undefined);

  const {rerender} = renderInApp(<Page />);
  await settle();
  for (const isPointOpen of [true, false]) {
    rerender(<Page isPointOpen={isPointOpen} />);
    await settle();
    expect(scrollGestures.size).toBe(isPointOpen ? 2 : 1);
    expect(simultaneous).toEqual([...scrollGestures]);
  }
});
