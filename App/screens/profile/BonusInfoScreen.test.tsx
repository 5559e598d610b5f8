import {renderInApp} from 'App/components/renderInApp';
import {blockPageActions} from 'App/store/blockPages';
import {placedOrderActions} from 'App/store/order/placedOrders';
import {blockBindings} from 'App/workers/blocks';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import BonusInfoScreen from './BonusInfoScreen';

test('if the bonus page fails to load, the user can retry, and a later failure keeps its content', async () => {
  let getBonusInfo: jest.Mock = mockClientError();
  const {store} = startTestStore({getBonusInfo: () => getBonusInfo()}, ...blockBindings);
  renderInApp(<BonusInfoScreen />, {store});
  await act(flushPromises);
  getBonusInfo = mockSuccess({items: [null, {component: 'Text', props: {value: 'Бонусы'}}]});
  fireEvent.press(screen.getByText('Обновить'));
  await act(flushPromises);
  expect(screen.getByText('Бонусы')).toBeTruthy();

  getBonusInfo = mockClientError();
  store.dispatch(blockPageActions.blockPageRequest({name: 'BonusInfo'}, 'later'));
  await act(flushPromises);
  expect(screen.getByText('Бонусы')).toBeTruthy();
});

test('the bonuses and their history reload after an order has changed', async () => {
  const list = {component: 'List', props: {id: 'history', uri: '/history/'}};
  const getPage = (value: string) =>
    mockSuccess({items: [{component: 'Text', props: {value}}, list]})();
  const getBonusInfo = jest.fn().mockReturnValue(getPage('Ожидается 558'));
  const customGetRequest = mockSuccess({items: []});
  const {store} = startTestStore({getBonusInfo, customGetRequest}, ...blockBindings);
  renderInApp(<BonusInfoScreen />, {store});
  await act(flushPromises);
  expect(customGetRequest).toHaveBeenCalledTimes(1);
  getBonusInfo.mockReturnValue(getPage('Ожидается 499'));
  act(() => {
    store.dispatch(placedOrderActions.orderChanged());
  });
  await act(flushPromises);
  expect(screen.getByText('Ожидается 499')).toBeTruthy();
  expect(customGetRequest).toHaveBeenCalledTimes(2);
});
