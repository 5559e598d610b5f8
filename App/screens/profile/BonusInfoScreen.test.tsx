import {renderInApp} from 'App/components/renderInApp';
import {blockPageActions} from 'App/store/blockPages';
import {placedOrderActions} from 'App/store/order/placedOrders';
import {blockBindings} from 'App/workers/blocks';
import {answer, refuse, settle, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import BonusInfoScreen from './BonusInfoScreen';

test('a page that failed is asked for again by a press; what is on screen outlives a later failure', async () => {
  let getBonusInfo: jest.Mock = refuse();
  const {store} = startTestStore({getBonusInfo: () => getBonusInfo()}, ...blockBindings);
  renderInApp(<BonusInfoScreen />, {store});
  await act(settle);
  getBonusInfo = answer({items: [null, {component: 'Text', props: {value: 'Бонусы'}}]});
  fireEvent.press(screen.getByText('Обновить'));
  await act(settle);
  expect(screen.getByText('Бонусы')).toBeTruthy();

  getBonusInfo = refuse();
  store.dispatch(blockPageActions.blockPageRequest({name: 'BonusInfo'}, 'later'));
  await act(settle);
  expect(screen.getByText('Бонусы')).toBeTruthy();
});

test('the bonuses and their history follow the orders', async () => {
  const list = {component: 'List', props: {id: 'history', uri: '/history/'}};
  const tell = (value: string) => answer({items: [{component: 'Text', props: {value}}, list]})();
  const getBonusInfo = jest.fn().mockReturnValue(tell('Ожидается 558'));
  const customGetRequest = answer({items: []});
  const {store} = startTestStore({getBonusInfo, customGetRequest}, ...blockBindings);
  renderInApp(<BonusInfoScreen />, {store});
  await act(settle);
  expect(customGetRequest).toHaveBeenCalledTimes(1);
  getBonusInfo.mockReturnValue(tell('Ожидается 499'));
  act(() => {
    store.dispatch(placedOrderActions.orderChanged());
  });
  await act(settle);
  expect(screen.getByText('Ожидается 499')).toBeTruthy();
  expect(customGetRequest).toHaveBeenCalledTimes(2);
});
