import {getInstance} from 'App/navigation/navigationHandle';
import {pausePresses} from 'App/platform/pointing/strayPress';
import {screen} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';
import {startApp} from './startApp';

// The package's stand-in takes no touches.
jest.mock('react-native/Libraries/Components/TextInput/TextInput', () =>
  jest.requireActual('react-native/Libraries/Components/TextInput/TextInput'),
);

type Part = typeof screen.root;

const isElement = (part: Part | string): part is Part => typeof part !== 'string';

const getPath = (part: Part): Part[] => (part.parent ? [part, ...getPath(part.parent)] : [part]);

const findInnermost = (part: Part): Part => {
  const child = part.children.find(isElement);
  return child ? findInnermost(child) : part;
};

/** The element that takes a touch, as React Native asks for it: from the root inwards, then from the finger outwards. */
const findTaker = (path: Part[]) => {
  const event = {target: null, nativeEvent: {pageX: 0, pageY: 0, timestamp: 0}};
  return (
    path.findLast(({props}) => props.onStartShouldSetResponderCapture?.(event)) ??
    path.find(({props}) => props.onStartShouldSetResponder?.(event))
  );
};

/** Phones scroll nothing that lies in what has taken the touch. What is only there for its contents has no place of its own. */
const isHeld = (scroll: Part) => {
  const path = getPath(findInnermost(scroll)).filter(({type}) => typeof type === 'string');
  const taker = findTaker(path);
  return (
    !!taker &&
    path.indexOf(taker) > path.indexOf(scroll) &&
    StyleSheet.flatten(taker.props.style)?.display !== 'contents'
  );
};

/** A field that keeps a finger which scrolls opens the keyboard where that lifts. */
const keepsFinger = ({type, props}: Part) =>
  typeof type === 'string' && type.includes('TextInput') && !props.onResponderTerminationRequest();

/** For half a second a page takes no press, and would hide what takes it later. `time`: long after that, or before. */
const expectToScroll = (time = Number.POSITIVE_INFINITY) => {
  const now = jest.spyOn(performance, 'now').mockReturnValue(time);
  const held = screen.root
    .findAll(({type}) => String(type) === 'RCTScrollView')
    .filter(isHeld)
    .map(({props}) => props.testID);
  now.mockRestore();
  expect(held).toEqual([]);
  expect(screen.root.findAll(keepsFinger).map(({props}) => props.testID)).toEqual([]);
};

test('a finger scrolls whatever it comes down on, also on a page that takes no press yet', async () => {
  startApp();
  await screen.findByText('24'); // in the cart
  expectToScroll();
  getInstance()?.push('Category', {categoryId: 687});
  await screen.findAllByTestId('itemBlock-0');
  expectToScroll();
  getInstance()?.navigate('Cart');
  await screen.findAllByTestId('itemRowBlock-0');
  expectToScroll();
  // Photos in rows that lead nowhere.
  getInstance()?.push('OtherItemList', {listType: 'temperature', deliveryRestrictions: '7100140'});
  await screen.findByText('Недоступны для доставки');
  await screen.findAllByTestId('itemRowBlock-0');
  expectToScroll();
  getInstance()?.navigate('OrderSteps');
  await screen.findAllByTestId('shipmentPhoto-0');
  expectToScroll();

  expectToScroll(0);
  pausePresses();
  expectToScroll(0);
});
