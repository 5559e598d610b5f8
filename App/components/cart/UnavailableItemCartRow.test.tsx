import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {UnavailableItemCartRow} from './UnavailableItemCartRow';

test.each([
  {name: 'an item for adults', marks: {is_adult: true}, canBeRemoved: true},
  {name: 'a protected item', marks: {is_protected: true}, canBeRemoved: true},
  {
    name: 'an item with both marks',
    marks: {is_adult: true, is_protected: true},
    canBeRemoved: false,
  },
])('$name can be removed: $canBeRemoved', ({marks, canBeRemoved}) => {
  renderInApp(
    <UnavailableItemCartRow item={{id: 1, sid: 10, name: 'Карты', ...marks}} index={0} />,
  );
  expect(!!screen.queryByTestId('trash')).toBe(canBeRemoved);
});
