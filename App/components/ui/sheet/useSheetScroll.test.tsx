/*
 * Renders a real docked sheet with scroll views to check how its pan gesture and their scrolling
 * share touches. One test watches the native gesture module, the other fires gestures and reads
 * the sheet's button label.
 */
import {press, renderInApp} from 'App/components/renderInApp';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {Text} from 'react-native';
import {type PanGesture, State} from 'react-native-gesture-handler';
import {fireGestureHandler, getByGestureTestId} from 'react-native-gesture-handler/jest-utils';
import {DockedSheet} from './DockedSheet';
import {SheetScrollView} from './SheetScrollView';
import {useDockedSheet} from './useDockedSheet';

const {default: gestures} = jest.requireMock(
  'react-native-gesture-handler/lib/commonjs/RNGestureHandlerModule',
);

/**
 * The second scroll view comes and goes with `isPointOpen`, so it joins and leaves the sheet's
 * gestures while the first stays.
 */
const Page = ({isPointOpen = false}) => (
  <DockedSheet sheet={useDockedSheet(room => [100, room])} label="Пункты выдачи">
    <SheetScrollView testID="list">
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
  // Tags of the native scroll gestures that exist now, kept up to date by the create and drop
  // mocks.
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
      // Keeps the list from the latest update of a gesture that isn't a scroll view's, here the
      // sheet's pan.
      simultaneous = (config as {simultaneousHandlers: number[]}).simultaneousHandlers;
    }
  });
  // Lets effects and the state updates they cause finish before the checks.
  const settle = () => act(async () => undefined);

  const {rerender} = renderInApp(<Page />);
  await settle();
  for (const isPointOpen of [true, false]) {
    rerender(<Page isPointOpen={isPointOpen} />);
    await settle();
    expect(scrollGestures.size).toBe(isPointOpen ? 2 : 1);
    // The order counts too: scroll views must join in the order in which their gestures were
    // created.
    expect(simultaneous).toEqual([...scrollGestures]);
  }
});

test('after the user has scrolled its list, a docked sheet can be dragged down', async () => {
  const drag = (translationY: number) =>
    act(() =>
      fireGestureHandler<PanGesture>(getByGestureTestId('pull'), [
        {state: State.BEGAN},
        {state: State.ACTIVE},
        {translationY},
        {state: State.END, translationY},
      ]),
    );
  renderInApp(<Page />);
  await press('Развернуть');
  const list = screen.getByTestId('list');
  fireEvent.scroll(list, {nativeEvent: {contentOffset: {y: 200}}});
  fireEvent(list, 'touchStart');
  // The end of this drag resets `isScrolling`, so the next one can move the panel although the
  // list stays scrolled.
  drag(100);
  drag(1000);
  await screen.findByLabelText('Развернуть');
});
