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
  {name: 'both', personal: discounts, promo: codes, shows: ['Пряжа', 'Скидка на декор']},
  {
    name: 'neither',
    personal: none,
    promo: none,
    shows: ['У вас пока нет скидок и\u00a0промокодов'],
  },
  {name: 'no codes', personal: discounts, promo: none, shows: ['У вас пока нет промокодов']},
  {
    name: 'codes that failed',
    personal: discounts,
    promo: mockClientError(),
    shows: ['Пряжа', 'Обновить'],
  },
  {
    name: 'discounts that failed',
    personal: mockClientError(),
    promo: codes,
    shows: ['Скидка на декор', /ещё раз/],
  },
])('a user who has $name', async ({personal, promo, shows}) => {
  const api = {getPersonalDiscounts: personal, getPromoCodes: promo};
  const {store} = startTestStore(api as never, ...discountBindings);
  renderInApp(<PromoAndDiscountsScreen />, {store});
  screen.getByText('Войти');
  act(() => void store.dispatch(userActions.userSuccess({id: 7})));
  await act(flushPromises);
  await act(flushPromises);
  for (const text of shows) {
    screen.getByText(text);
  }
});

test('where nothing came, one press asks for both', async () => {
  const getPersonalDiscounts = mockClientError();
  const getPromoCodes = mockClientError();
  const api = {getPersonalDiscounts, getPromoCodes};
  const {store} = startTestStore(api as never, ...discountBindings);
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

test('discounts that failed are asked for again, and the codes stay', async () => {
  const getPersonalDiscounts = mockClientError();
  const {store} = startTestStore(
    {getPersonalDiscounts, getPromoCodes: codes} as never,
    ...discountBindings,
  );
  store.dispatch(userActions.userSuccess({id: 7}));
  renderInApp(<PromoAndDiscountsScreen />, {store});
  await act(flushPromises);
  fireEvent.press(screen.getByTestId('retryLine'));
  screen.getByText('Скидка на декор');
  await act(flushPromises);
  expect(getPersonalDiscounts).toHaveBeenCalledTimes(2);
});
