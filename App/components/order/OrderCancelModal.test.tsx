import {renderInApp} from 'App/components/renderInApp';
import {userActions} from 'App/store/user';
import {startTestStore} from 'App/workers/testStore';
import {fireEvent, screen} from '@testing-library/react-native';
import {OrderCancelModal} from './OrderCancelModal';

const OWN_REASON = 12;

test('typing a comment selects the reason "Другое", which can only be cleared once the comment is empty', () => {
  const {store} = startTestStore({});
  store.dispatch(userActions.userSuccess({id: 1}));
  const reasons = [
    {id: 3, title: 'Долго ждать'},
    {id: OWN_REASON, title: 'Другое'},
  ];
  renderInApp(<OrderCancelModal orderId={5} reasons={reasons} />, {store});
  const getSelected = () =>
    reasons
      .filter(({title}) => screen.getByTestId(`reason-${title}`).props.accessibilityState?.checked)
      .map(({title}) => title);
  const comment = screen.getByPlaceholderText(/Расскажите/);

  fireEvent(comment, 'focus');
  fireEvent.changeText(comment, 'Передумал');
  expect(getSelected()).toEqual(['Другое']);
  fireEvent.press(screen.getByTestId('reason-Долго ждать'));
  fireEvent.press(screen.getByTestId('reason-Другое'));
  expect(getSelected()).toEqual(['Долго ждать', 'Другое']);
  fireEvent.changeText(comment, '');
  fireEvent.press(screen.getByTestId('reason-Другое'));
  fireEvent.press(screen.getByTestId('reason-Долго ждать'));
  expect(getSelected()).toEqual([]);
});
