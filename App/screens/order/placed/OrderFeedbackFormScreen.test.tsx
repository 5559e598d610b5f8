import {press, renderInApp} from 'App/components/renderInApp';
import type {ScreenProps} from 'App/navigation/screen';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {orderBindings} from 'App/workers/order/orderBindings';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, screen} from '@testing-library/react-native';
import OrderFeedbackFormScreen from './OrderFeedbackFormScreen';

const toGrade = (name: string) => ({questions: [{values: [{name, value: 1}]}]});
const getOrderFeedbackForm = mockSuccess({grades: {2: toGrade('Долго'), 5: toGrade('Быстро')}});

const TWO = 'Рейтинг товара 2 звезды';
const THREE = 'Рейтинг товара 3 звезды';
const FIVE = 'Рейтинг товара 5 звезд';

test.each([
  {
    title: 'the feedback on an order contains the selected answer',
    presses: [TWO, 'Долго'],
    sent: {starsCount: 2, gradeValues: [1]},
  },
  {
    title:
      'if the user changes the stars in the feedback on an order, they must select a new answer',
    presses: [TWO, 'Долго', FIVE],
    sent: undefined,
  },
  {
    title: 'if the user changes the stars in the feedback on an order, only the new answer is sent',
    presses: [TWO, 'Долго', FIVE, 'Быстро'],
    sent: {starsCount: 5, gradeValues: [1]},
  },
  {
    title:
      'if there are no questions for the selected stars, the feedback on an order contains no answer',
    presses: [TWO, 'Долго', THREE],
    sent: {starsCount: 3, gradeValues: []},
  },
])('$title', async ({presses, sent}) => {
  const createOrderFeedback = mockSuccess({title: 'Спасибо!'});
  const {store} = startTestStore({getOrderFeedbackForm, createOrderFeedback}, ...orderBindings);
  store.dispatch(stuffActions.saveConnectionStatus(true));
  store.dispatch(userActions.userSuccess({id: 1}));
  const navigation = {setParams: () => undefined, goBack: () => undefined};
  const route = {key: 'a', name: 'OrderFeedbackForm', params: {orderID: 7, images: []}};
  const props = {navigation, route} as unknown as ScreenProps<'OrderFeedbackForm'>;
  renderInApp(<OrderFeedbackFormScreen {...props} />, {store});
  await act(flushPromises);
  await press(...presses, 'Готово');
  expect(createOrderFeedback.mock.calls).toEqual(sent ? [[7, {comment: '', ...sent}]] : []);
  expect(!!screen.queryByText('Спасибо!')).toBe(!!sent);
});
