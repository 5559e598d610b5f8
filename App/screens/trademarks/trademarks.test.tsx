import {renderInApp} from 'App/components/renderInApp';
import {trademarkBindings} from 'App/workers/catalog/trademarkBindings';
import {mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {fireEvent, screen} from '@testing-library/react-native';
import TrademarkSearchScreen from './TrademarkSearchScreen';
import {TrademarksList} from './TrademarksList';

test('the marketplace’s own trademarks load after a retry, and a chip limits them to its category', async () => {
  const getOurTrademarks = mockSuccess({
    trademarks: [
      {category: 'Игрушки', items: [{id: 1, title: 'Топтыш'}]},
      {category: 'Посуда', items: [{id: 2, title: 'Очаг'}]},
      {category: 'Пусто', items: []},
    ],
  });
  getOurTrademarks.mockImplementationOnce(mockClientError());
  const {store} = startTestStore({getOurTrademarks}, ...trademarkBindings);
  renderInApp(<TrademarksList />, {store});
  fireEvent.press(await screen.findByText('Обновить'));
  await screen.findByText('Топтыш');
  expect(screen.queryByText('Пусто')).toBeNull();

  const chip = screen.getByRole('button', {name: 'Посуда'});
  fireEvent.press(chip);
  expect(screen.queryByText('Топтыш')).toBeNull();
  expect(screen.getByText('Очаг')).toBeTruthy();
  fireEvent.press(chip);
  expect(screen.getByText('Топтыш')).toBeTruthy();
});

test('a failed search for trademarks hides the results of the previous query', async () => {
  const getTrademarks = mockSuccess({trademarks: [{id: 1, title: 'Очаг'}]});
  const {store} = startTestStore({getTrademarks}, ...trademarkBindings);
  const navigation = {setParams: jest.fn(), goBack: jest.fn()} as never;
  const getScreen = (query: string) => (
    <TrademarkSearchScreen
      route={{key: 'search', name: 'TrademarkSearch', params: {query}}}
      navigation={navigation}
    />
  );
  const {rerender} = renderInApp(getScreen('очаг'), {store});
  await screen.findByLabelText('Очаг');
  getTrademarks.mockImplementationOnce(mockClientError());
  rerender(getScreen('бук'));
  await screen.findByText('Обновить');
  expect(screen.queryByLabelText('Очаг')).toBeNull();
});
