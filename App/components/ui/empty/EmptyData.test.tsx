/*
 * Checks which buttons and links of an empty page appear and where they lead. Each test renders
 * the real component with a store built from the root reducer, then presses a text or looks up an
 * element. Presses end in a mocked navigation object that is registered before the tests, so its
 * recorded calls show the result.
 */
import {StoreProvider} from 'App/components/StoreProvider';
import {setInstance} from 'App/navigation/navigationHandle';
import {rootReducer} from 'App/store/rootReducer';
import {fireEvent, render, screen} from '@testing-library/react-native';
import type {ComponentProps} from 'react';
import {legacy_createStore as createStore} from 'redux';
import {EmptyData} from './EmptyData';

/**
 * Shared by the tests and not cleared here. The first test causes two `popTo` calls, so it
 * compares the last call after each press.
 */
const navigation = {popTo: jest.fn(), navigate: jest.fn(), goBack: jest.fn()};
// The cast is needed because the object has only the three methods that these pages call.
beforeAll(() => setInstance(navigation as unknown as Parameters<typeof setInstance>[0]));
afterAll(() => setInstance());

const show = (props: ComponentProps<typeof EmptyData>) =>
  render(<EmptyData {...props} />, {
    // Builds a new store for each `show`, so no state passes from one page to the next.
    wrapper: ({children}) => (
      <StoreProvider store={createStore(rootReducer)}>{children}</StoreProvider>
    ),
  });

const CATALOGUE = ['Main', {screen: 'TabSearch', params: {screen: 'Search'}}] as const;

test('the button opens the catalogue if there are no favourites, and the cart if there are no similar items', () => {
  show({type: 'wish'});
  fireEvent.press(screen.getByText('Перейти в каталог'));
  expect(navigation.popTo).toHaveBeenLastCalledWith(...CATALOGUE);
  screen.unmount();
  show({type: 'similar'});
  fireEvent.press(screen.getByText('Вернуться в корзину'));
  expect(navigation.popTo).toHaveBeenLastCalledWith('Main', {
    screen: 'TabCart',
    params: {screen: 'Cart'},
  });
});

test('pressing the link in the text of the empty cart opens the search', () => {
  show({type: 'cart'});
  // The link is a nested `Text`, so it can be found and pressed apart from the sentence around it.
  fireEvent.press(screen.getByText(' поиском'));
  expect(navigation.navigate).toHaveBeenCalledWith('TabSearch', {screen: 'SearchContent'});
});

// `refundSuccess` uses the action `press`, which returns `onPress` itself, so a missing prop hides
// the button. `reviews` uses `submit`, which wraps `onSubmit` in a function, and
// `emptyItemsInCity` falls back to the catalogue, so both keep their button.
test.each<[string, ComponentProps<typeof EmptyData>, boolean]>([
  [
    'after a refund request, the button is hidden without `onPress`',
    {type: 'refundSuccess'},
    false,
  ],
  [
    'after a refund request, the button is visible with `onPress`',
    {type: 'refundSuccess', onPress: jest.fn()},
    true,
  ],
  ['the button for the first review is visible even without `onSubmit`', {type: 'reviews'}, true],
  [
    'the button back to the catalogue is visible even without `onPress`',
    {type: 'emptyItemsInCity'},
    true,
  ],
])('%s', (_name, props, hasButton) => {
  show(props);
  // The props here have no `testID`, so the button gets the plain ID `button`.
  expect(!!screen.queryByTestId('button')).toBe(hasButton);
});

test('the page of a promotion that has ended shows the name of the promotion', () => {
  show({type: 'emptyPromotion', discounTitle: 'Чёрная пятница'});
  screen.getByText('Акция «Чёрная пятница» уже закончилась');
});
