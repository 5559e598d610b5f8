import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {Animated} from 'react-native';
import {MainHeader} from './MainHeader';

test.each([
  {what: 'it is unknown', location: {}, isOffered: true},
  {what: 'it is loading', location: {requestedId: 5}, isOffered: false},
  {what: 'it has no name', location: {requestedId: 5, selectedCity: {id: 5}}, isOffered: true},
])('the header asks for the city if $what: $isOffered', ({location, isOffered}) => {
  renderInApp(<MainHeader scrollY={new Animated.Value(0)} insetTop={0} data={{}} />, {
    state: {location},
  });
  expect(!!screen.queryByText('Выберите город')).toBe(isOffered);
});
