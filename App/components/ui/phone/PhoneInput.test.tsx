import {StoreProvider} from 'App/components/StoreProvider';
import {Sheet} from 'App/components/ui/sheet/CustomSwipeModal';
import {Constants} from 'App/config/Constants';
import {OrientationProvider} from 'App/helpers/hooks/orientation';
import {rootReducer} from 'App/store/rootReducer';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {useState} from 'react';
import {legacy_createStore as createStore} from 'redux';
import {PhoneInput, type PhoneInputProps} from './PhoneInput';

const onChangePhone = jest.fn();
const onBlur = jest.fn();

/** Form that stores the number and its country, like the screens do. */
const Form = ({phone = '', ...props}: Partial<PhoneInputProps>) => {
  const [number, setNumber] = useState(phone);
  const [country, setCountry] = useState(0);
  return (
    <StoreProvider store={createStore(rootReducer)}>
      <OrientationProvider>
        <PhoneInput
          testID="phone"
          phone={number}
          selectedCountry={Constants.countryList[country]}
          onCountryChange={setCountry}
          onChangePhone={(next, isNotFull) => {
            setNumber(next);
            onChangePhone(next, isNotFull);
          }}
          onBlur={onBlur}
          {...props}
        />
      </OrientationProvider>
    </StoreProvider>
  );
};

const getField = () => screen.getByTestId('phone');
const type = (text: string) => fireEvent.changeText(getField(), getField().props.value + text);

beforeAll(Sheet.load);
beforeEach(() => {
  onChangePhone.mockClear();
  onBlur.mockClear();
});

test('a phone field shows the country code while it is focused, and reports each digit at once', () => {
  render(<Form />);
  expect(getField().props.value).toBe('');
  fireEvent(getField(), 'focus');
  expect(getField().props.value).toBe('+7');
  type('910812345');
  expect(onChangePhone).toHaveBeenLastCalledWith('7910812345', true);
  type('6');
  expect(onChangePhone).toHaveBeenLastCalledWith('79108123456', false);
  expect(getField().props.value).toBe('+7 (910) 812-34-56');
  fireEvent.changeText(getField(), '');
  fireEvent(getField(), 'blur');
  expect(onBlur).toHaveBeenCalledWith('');
  expect(getField().props.value).toBe('');
});

test('a phone field hides its error on focus, but shows a new error while it is focused', () => {
  const {rerender} = render(<Form error="Укажите телефон" />);
  expect(screen.getByText('Укажите телефон')).toBeTruthy();
  fireEvent(getField(), 'focus');
  expect(screen.queryByText('Укажите телефон')).toBeNull();
  rerender(<Form error="Номер занят" />);
  expect(screen.getByText('Номер занят')).toBeTruthy();
});

test('pasting a number from another country also selects that country', () => {
  render(<Form phone="79108123456" />);
  fireEvent.changeText(getField(), '+374 91 123456');
  expect(onChangePhone).toHaveBeenLastCalledWith('37491123456', false);
  expect(getField().props.value).toBe('+374-91-123-456');
});

test('if the country is fixed, pasting a number from another country shows an error and keeps the old number', () => {
  render(<Form phone="79108123456" countrySelectorDisable />);
  fireEvent.changeText(getField(), '+374 91 123456');
  expect(onChangePhone).not.toHaveBeenCalled();
  expect(getField().props.value).toBe('+7 (910) 812-34-56');
  expect(screen.getByText('Это номер другой страны')).toBeTruthy();
});

test('selecting another country clears the phone field, selecting the same country keeps the number', () => {
  render(<Form phone="79108123456" />);
  const choose = (name: string) => {
    fireEvent.press(screen.getByTestId('phoneInputFlag'));
    fireEvent.press(screen.getByLabelText(name));
  };
  choose('Россия');
  expect(onChangePhone).not.toHaveBeenCalled();
  choose('Армения');
  expect(onChangePhone).toHaveBeenCalledWith('', true);
});
