import {renderInApp} from 'App/components/renderInApp';
import type {ScreenProps} from 'App/navigation/screen';
import {mockSuccess, startTestStore} from 'App/workers/testStore';
import {userBindings} from 'App/workers/user/userBindings';
import {act, fireEvent, screen} from '@testing-library/react-native';
import RestoreScreen from './RestoreScreen';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (milliseconds: number) =>
  act(async () => {
    await jest.advanceTimersByTimeAsync(milliseconds);
  });

test.each([
  {
    contact: 'an email address',
    typed: ' anna@mail.example ',
    type: 'email',
    message: 'на anna@mail.example.',
  },
  {
    contact: 'a Russian phone number',
    typed: '89123456789',
    type: 'sms',
    message: 'на номер +7 912 345 67 89.',
  },
  {
    contact: 'a foreign phone number',
    typed: '+375291234567',
    type: 'sms',
    message: 'на номер +375 29 123 45 67.',
  },
])(
  'the app says that a password reset was sent to $contact, and the user can resend it after a minute',
  async ({typed, type, message}) => {
    const requestPasswordReset = mockSuccess({type});
    const {store} = startTestStore({requestPasswordReset}, ...userBindings);
    const screenProps = {navigation: {goBack: jest.fn()}, route: {params: {}}};
    renderInApp(<RestoreScreen {...(screenProps as unknown as ScreenProps<'Restore'>)} />, {store});
    fireEvent(screen.getByTestId('restoreInput'), 'changeText', typed);
    fireEvent(screen.getByTestId('restoreInput'), 'submitEditing');
    await pass(0);
    expect(screen.getByText(message, {exact: false})).toBeTruthy();
    await pass(59000);
    expect(screen.getByTestId('repeatRestore')).toHaveTextContent(/через 1 секунду$/);
    await pass(1000);
    fireEvent.press(screen.getByTestId('repeatSend'));
    await pass(0);
    expect(requestPasswordReset).toHaveBeenCalledTimes(2);
    expect(screen.getByTestId('repeatRestore')).toHaveTextContent(/через 60 секунд$/);
  },
);
