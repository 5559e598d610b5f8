/*
 * Checks when the row of an unavailable item offers its remove button: with either age mark alone
 * it does, with both marks it doesn't. The `trash` test id belongs to that button and is absent if
 * the row is replaced by the blurred version.
 */
import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {UnavailableItemCartRow} from './UnavailableItemCartRow';

test.each([
  {
    title: 'an unavailable item with only `is_adult` can be removed from the cart',
    marks: {is_adult: true},
    canBeRemoved: true,
  },
  {
    title: 'an unavailable item with only `is_protected` can be removed from the cart',
    marks: {is_protected: true},
    canBeRemoved: true,
  },
  {
    title:
      "an unavailable item with `is_adult` and `is_protected` can't be removed before the user confirms their age",
    marks: {is_adult: true, is_protected: true},
    canBeRemoved: false,
  },
])('$title', ({marks, canBeRemoved}) => {
  renderInApp(
    <UnavailableItemCartRow item={{id: 1, sid: 10, name: 'Карты', ...marks}} index={0} />,
  );
  // `queryByTestId` returns null instead of throwing, so one assertion covers both outcomes.
  expect(!!screen.queryByTestId('trash')).toBe(canBeRemoved);
});
