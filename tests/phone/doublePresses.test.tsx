import {getInstance} from 'App/navigation/navigationHandle';
import {getDialogAction} from 'App/platform/dialogs';
import {fireEvent, screen, waitFor} from '@testing-library/react-native';
import {Alert, Platform} from 'react-native';
import {startApp} from './startApp';

type Part = typeof screen.root;

const elements = new WeakMap<Part, object>();

const getText = (part: Part | string): string =>
  typeof part === 'string' ? part : part.children.map(getText).join('');

const getSize = (part: Part) => {
  try {
    return Number(!!part.props);
  } catch {
    // The element has been removed.
    return 0;
  }
};

/**
 * Mocks the `target` of a touch event. `findControl.test.tsx` checks the private fields on real
 * elements. All elements have the same position, as if each appeared where the user last pressed.
 */
const toElement = (part: Part): object => {
  const element = elements.get(part) ?? {
    __internalInstanceHandle: {
      stateNode: {
        canonical: {
          get currentProps() {
            return part.props;
          },
        },
      },
    },
    parentElement: part.parent && toElement(part.parent),
    get textContent() {
      return getText(part);
    },
    getBoundingClientRect: () => ({left: 0, top: 0, right: getSize(part), bottom: getSize(part)}),
    contains: () => false,
  };
  elements.set(part, element);
  return element;
};

let time = 0;

/**
 * Simulates a touch, `msLater` after the last one. If a view between the root and `part` captures
 * the touch, `part` isn't pressed. With `scrollBy`, the finger moves before it lifts, so the touch
 * scrolls instead.
 */
const touch = (part: Part, msLater: number, {scrollBy = 0} = {}) => {
  time += msLater;
  const event = {target: toElement(part), nativeEvent: {pageX: 200, pageY: 700, timestamp: time}};
  const path: Part[] = [];
  for (let next: Part | null = part; next; next = next.parent) {
    path.unshift(next);
  }
  const isCaptured = path.some(
    ({type, props}) => typeof type === 'string' && props.onStartShouldSetResponderCapture?.(event),
  );
  for (const {type, props} of path) {
    if (typeof type === 'string') {
      props.onTouchEnd?.({nativeEvent: {pageX: 200, pageY: 700 - scrollBy}});
    }
  }
  if (!isCaptured && !scrollBy) {
    fireEvent.press(part);
  }
};

const getPage = () => getInstance()?.getCurrentRoute()?.name;
const getLast = (parts: Part[]) => parts.at(-1) as Part;

const startWithCart = async () => {
  startApp();
  // Accept any number of items, because the tests change the same cart.
  await waitFor(() =>
    expect(screen.getByTestId('TabCart')).toHaveAccessibilityValue({text: /^\d+$/}),
  );
};

test('a double press on a button counts once, but five quick presses on "+" all count', async () => {
  await startWithCart();
  getInstance()?.push('Category', {categoryId: 687});
  await screen.findByTestId('share');
  getInstance()?.push('ItemView', {itemId: 3502060});
  const add = await screen.findByTestId('addToCart');
  await new Promise(resolve => setTimeout(resolve, 1000));
  touch(add, 1000);
  touch(await screen.findByTestId('goToCart'), 150);
  await screen.findByText('25');
  expect(getPage()).toBe('ItemView');

  for (const ms of [1000, 120, 120, 120, 120]) {
    touch(screen.getByTestId('plusButton'), ms);
  }
  await waitFor(() => expect(screen.getByLabelText('Количество товара')).toHaveDisplayValue('6'));

  touch(getLast(screen.getAllByLabelText(/назад$/i)), 1000);
  await waitFor(() => expect(getPage()).toBe('Category'));
  touch(getLast(screen.getAllByLabelText(/назад$/i)), 150);
  expect(getPage()).toBe('Category');
});

test("the app doesn't ignore a press right after the user has scrolled or pressed a disabled button", async () => {
  await startWithCart();
  touch(screen.getByTestId('TabCart'), 1000);
  const all = await screen.findByTestId('selectAll');
  await new Promise(resolve => setTimeout(resolve, 1000));
  touch(getLast(screen.getAllByTestId('itemName')), 1000, {scrollBy: 80});
  touch(all, 300);
  await screen.findByText('Товары не выбраны');
  touch(screen.getByTestId('checkoutButton'), 1000);
  fireEvent.press(all);
  await screen.findByText(/на сумму/);
  expect(getPage()).toBe('Cart');
  touch(screen.getByTestId('checkoutButton'), 300);
  await waitFor(() => expect(getPage()).toBe('OtherItemList'));
});

test('after a system dialog closes, the page ignores presses for half a second, but only on Android', async () => {
  const show = jest.spyOn(Alert, 'alert').mockImplementation();
  await startWithCart();
  getDialogAction('Очистить корзину?', '', [{text: 'Нет'}]);
  show.mock.calls[0]?.[2]?.[0]?.onPress?.();
  touch(screen.getByTestId('TabCart'), 1000);
  expect(getPage()).toBe(Platform.OS === 'android' ? 'Catalog' : 'Cart');
  await new Promise(resolve => setTimeout(resolve, 500));
  touch(screen.getByTestId('TabCart'), 500);
  await waitFor(() => expect(getPage()).toBe('Cart'));
});
