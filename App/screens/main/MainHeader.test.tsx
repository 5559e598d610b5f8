import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {Animated} from 'react-native';
import {MainHeader} from './MainHeader';

test.each([
  {what: 'nobody knows it', location: {}, isOffered: true},
  {what: 'it is on its way', location: {wantedId: 5}, isOffered: false},
  {what: 'it came without a name', location: {wantedId: 5, selectedCity: {id: 5}}, isOffered: true},
])('a buyer is asked for his city: $isOffered, while $what', ({location, isOffered}) => {
  renderInApp(<MainHeader scrollY={new Animated.Value(0)} insetTop={0} data={{}} />, {
    state: {location},
  });
  expect(!!screen.queryByText('Выберите город')).toBe(isOffered);
});
