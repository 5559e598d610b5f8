import {getInstance} from 'App/navigation/navigationHandle';
import {pausePresses} from 'App/platform/pointing/strayPress';
import {screen} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';
import {startApp} from './startApp';

// React Native's mock of `TextInput` doesn't handle touches.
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

/**
 * Returns the element that takes a touch. As in React Native, elements can capture the touch from
 * the root inwards. Otherwise the innermost element that wants the touch gets it.
 */
const findTouchOwner = (path: Part[]) => {
  const event = {target: null, nativeEvent: {pageX: 0, pageY: 0, timestamp: 0}};
  return (
    path.findLast(({props}) => props.onStartShouldSetResponderCapture?.(event)) ??
    path.find(({props}) => props.onStartShouldSetResponder?.(event))
  );
};

/**
 * Whether an element around the scroll view takes the touch, which would stop native scrolling.
 * Elements with `display: 'contents'` take up no space, so no touch starts on them.
 */
const isBlocked = (scroll: Part) => {
  const path = getPath(findInnermost(scroll)).filter(({type}) => typeof type === 'string');
  const owner = findTouchOwner(path);
  return (
    !!owner &&
    path.indexOf(owner) > path.indexOf(scroll) &&
    StyleSheet.flatten(owner.props.style)?.display !== 'contents'
  );
};

/**
 * Whether this is a text field that doesn't release the touch to a scroll view. Such a field opens
 * the keyboard after scrolling.
 */
const keepsTouch = ({type, props}: Part) =>
  typeof type === 'string' && type.includes('TextInput') && !props.onResponderTerminationRequest();

const expectToScroll = ({isIgnoringPresses = false} = {}) => {
  // A page captures all presses for half a second after it has opened. This would hide elements
  // that block scrolling, so mock a later time, unless the test is about this half second.
  const time = isIgnoringPresses ? 0 : Number.POSITIVE_INFINITY;
  const now = jest.spyOn(performance, 'now').mockReturnValue(time);
  const blocked = screen.root
    .findAll(({type}) => String(type) === 'RCTScrollView')
    .filter(isBlocked)
    .map(({props}) => props.testID);
  now.mockRestore();
  expect(blocked).toEqual([]);
  expect(screen.root.findAll(keepsTouch).map(({props}) => props.testID)).toEqual([]);
};

test('users can scroll from anywhere on a page, even while a newly opened page still ignores presses', async () => {
  startApp();
  await screen.findByText('24'); // items in the cart
  expectToScroll();
  getInstance()?.push('Category', {categoryId: 687});
  await screen.findAllByTestId('itemBlock-0');
  expectToScroll();
  getInstance()?.navigate('Cart');
  await screen.findAllByTestId('itemRowBlock-0');
  expectToScroll();
  // On this page, pressing a photo does nothing, but swiping must still scroll the photos.
  getInstance()?.push('OtherItemList', {listType: 'temperature', deliveryRestrictions: '7100140'});
  await screen.findByText('Недоступны для доставки');
  await screen.findAllByTestId('itemRowBlock-0');
  expectToScroll();
  getInstance()?.navigate('OrderSteps');
  await screen.findAllByTestId('shipmentPhoto-0');
  expectToScroll();

  expectToScroll({isIgnoringPresses: true});
  pausePresses();
  expectToScroll({isIgnoringPresses: true});
});
