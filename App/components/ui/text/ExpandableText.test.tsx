/*
 * Tests when the link to expand a text appears, disappears and comes back. The test renderer
 * doesn't calculate a layout, so `layOut` sends the heights that the component compares.
 */
import {renderInApp} from 'App/components/renderInApp';
import {rootReducer} from 'App/store/rootReducer';
import {fireEvent, screen} from '@testing-library/react-native';
import type {ComponentProps} from 'react';
import {legacy_createStore as createStore} from 'redux';
import {ExpandableText} from './ExpandableText';

const store = createStore(rootReducer);
const getElement = (props: ComponentProps<typeof ExpandableText>) => (
  <ExpandableText numberOfLines={2} {...props} />
);

/**
 * Call it only while the text is collapsed, because the invisible copy doesn't exist otherwise.
 */
const layOut = (cutHeight: number, fullHeight: number) => {
  // The copy is hidden from screen readers, so queries skip it without this option.
  const measure = screen.getByTestId('wholeText', {includeHiddenElements: true});
  const [visibleText] = screen.getAllByText('Отзыв');
  fireEvent(visibleText as NonNullable<typeof visibleText>, 'layout', {
    nativeEvent: {layout: {height: cutHeight}},
  });
  fireEvent(measure, 'layout', {nativeEvent: {layout: {height: fullHeight}}});
};

test('the link to expand a text appears only if the text is cut', () => {
  const onPressExpand = jest.fn();
  renderInApp(getElement({children: 'Отзыв', onPressExpand}), {store});
  // While a text is hidden, its height is 0.
  layOut(0, 0);
  // Equal heights mean that nothing is cut off.
  layOut(32, 32);
  expect(screen.queryByText('Показать целиком')).toBeNull();
  layOut(32, 96);
  fireEvent.press(screen.getByText('Показать целиком'));
  // The heights measured before expanding are kept, so the link to collapse the text is still
  // there.
  fireEvent.press(screen.getByText('Свернуть'));
  expect(onPressExpand.mock.calls).toEqual([[true], [false]]);
});

test('after the user has expanded a text, a new text is collapsed again', () => {
  renderInApp(getElement({children: 'Отзыв', shouldHideMoreAfterPress: true}), {store});
  layOut(32, 96);
  fireEvent.press(screen.getByText('Показать целиком'));
  expect(screen.queryByText('Свернуть')).toBeNull();
  // The new string resets the pressed state. The old heights, 96 and 32, still apply, so the link
  // returns without another layout event.
  screen.rerender(getElement({children: 'Другой отзыв', shouldHideMoreAfterPress: true}));
  screen.getByText('Показать целиком');
});
