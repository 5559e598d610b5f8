import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {UnavailableItemCartRow} from './UnavailableItemCartRow';

test.each([
  {marks: {is_adult: true}, canBeRemoved: true},
  {marks: {is_protected: true}, canBeRemoved: true},
  {marks: {is_adult: true, is_protected: true}, canBeRemoved: false},
])('$name can be removed: $canBeRemoved', ({marks, canBeRemoved}) => {
  renderInApp(
    <UnavailableItemCartRow item={{id: 1, sid: 10, name: 'Карты', ...marks}} index={0} />,
  );
  expect(!!screen.queryByTestId('trash')).toBe(canBeRemoved);
});
