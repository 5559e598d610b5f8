import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {Animated} from 'react-native';
import {MainHeader} from './MainHeader';

test.each([
  {title: 'asks the user to select a city if none is known', location: {}, isAsking: true},
  {title: 'doesn’t ask for the city while it loads', location: {requestedId: 5}, isAsking: false},
  {
    title: 'asks for the city if the server sends no name for it',
    location: {requestedId: 5, selectedCity: {id: 5}},
    isAsking: true,
  },
])('the header of the home page $title', ({location, isAsking}) => {
  renderInApp(<MainHeader scrollY={new Animated.Value(0)} insetTop={0} data={{}} />, {
    state: {location},
  });
  expect(!!screen.queryByText('Выберите город')).toBe(isAsking);
});
