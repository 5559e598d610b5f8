import {renderInApp} from 'App/components/renderInApp';
import {locationActions} from 'App/store/location';
import {startTestStore} from 'App/workers/testStore';
import {act, screen} from '@testing-library/react-native';
import {PhoneField} from './PhoneField';
import {useForm} from './useForm';

const BELARUS = 3;

const Form = ({phone}: {phone: string}) => {
  const {getField} = useForm<{phone: string}>({initial: {phone}, send: jest.fn()});
  return <PhoneField {...getField('phone')} value={phone} testID="phone" />;
};

test('a phone number keeps its country if the default country changes, a new number gets its own country, and a number of an unknown country stays unformatted', () => {
  const {store} = startTestStore({});
  const {rerender} = renderInApp(<Form phone="79120000001" />, {store});
  act(() => void store.dispatch(locationActions.setCountry(BELARUS)));
  expect(screen.getByTestId('phone').props.value).toBe('+7 (912) 000-00-01');
  rerender(<Form phone="375291234567" />);
  expect(screen.getByTestId('phone').props.value).toBe('+375 (29) 123-45-67');
  rerender(<Form phone="4512345678" />);
  expect(screen.getByTestId('phone').props.value).toBe('4512345678');
});
