import {renderInApp} from 'App/components/renderInApp';
import {userActions} from 'App/store/user';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {discountBindings} from 'App/workers/user/discounts';
import {act, fireEvent, screen} from '@testing-library/react-native';
import PromoAndDiscountsScreen from './PromoAndDiscountsScreen';

const discounts = mockSuccess({items: [{title: 'Пряжа', discount: '15%'}]});
const codes = mockSuccess({items: [{code: 'UYUT10', title: 'Скидка на декор'}]});
const none = mockSuccess({items: []});

test.each([
  {
    name: 'shows the discounts and the promo codes',
    personal: discounts,
    promo: codes,
    shows: ['Пряжа', 'Скидка на декор'],
  },
  {
    name: 'shows a single message if there are neither discounts nor promo codes',
    personal: none,
    promo: none,
    shows: ['У вас пока нет скидок и\u00a0промокодов'],
  },
  {
    name: 'shows a message if there are no promo codes',
    personal: discounts,
    promo: none,
    shows: ['У вас пока нет промокодов'],
  },
  {
    name: 'shows the retry button below the discounts if the promo codes fail to load',
    personal: discounts,
    promo: mockClientError(),
    shows: ['Пряжа', 'Обновить'],
  },
  {
    name: 'shows a retry link above the promo codes if the discounts fail to load',
    personal: mockClientError(),
    promo: codes,
    shows: ['Скидка на декор', /ещё раз/],
  },
])('the discount page $name', async ({personal, promo, shows}) => {
  const api = {getPersonalDiscounts: personal, getPromoCodes: promo};
  const {store} = startTestStore(api, ...discountBindings);
  renderInApp(<PromoAndDiscountsScreen />, {store});
  screen.getByText('Войти');
  act(() => void store.dispatch(userActions.userSuccess({id: 7})));
  await act(flushPromises);
  await act(flushPromises);
  for (const text of shows) {
    screen.getByText(text);
  }
});

test('fields of a discount that are null are left out, also of its label', async () => {
  const getPersonalDiscounts = mockSuccess({items: [{title: 'Пряжа', discount: null}]});
  const api = {getPersonalDiscounts, getPromoCodes: none} as never;
  const {store} = startTestStore(api, ...discountBindings);
  store.dispatch(userActions.userSuccess({id: 7}));
  renderInApp(<PromoAndDiscountsScreen />, {store});
  await act(flushPromises);
  expect(store.getState().discounts.personal.data).toEqual([{title: 'Пряжа'}]);
  screen.getByLabelText('Пряжа');
});

test('if both the discounts and the promo codes fail to load, one retry button reloads them', async () => {
  const getPersonalDiscounts = mockClientError();
  const getPromoCodes = mockClientError();
  const api = {getPersonalDiscounts, getPromoCodes};
  const {store} = startTestStore(api, ...discountBindings);
  store.dispatch(userActions.userSuccess({id: 7}));
  renderInApp(<PromoAndDiscountsScreen />, {store});
  await act(flushPromises);
  expect(screen.queryByTestId('retryLine')).toBeNull();
  getPersonalDiscounts.mockImplementation(discounts as never);
  getPromoCodes.mockImplementation(codes as never);
  fireEvent.press(screen.getByText('Обновить'));
  await act(flushPromises);
  screen.getByText('Пряжа');
  screen.getByText('Скидка на декор');
});

test('if the user reloads the discounts after a failure, the promo codes stay visible', async () => {
  const getPersonalDiscounts = mockClientError();
  const {store} = startTestStore({getPersonalDiscounts, getPromoCodes: codes}, ...discountBindings);
  store.dispatch(userActions.userSuccess({id: 7}));
  renderInApp(<PromoAndDiscountsScreen />, {store});
  await act(flushPromises);
  fireEvent.press(screen.getByTestId('retryLine'));
  screen.getByText('Скидка на декор');
  await act(flushPromises);
  expect(getPersonalDiscounts).toHaveBeenCalledTimes(2);
});
