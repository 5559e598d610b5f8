import {renderInApp} from 'App/components/renderInApp';
import {comparisonBindings} from 'App/workers/item/comparisonBindings';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, screen} from '@testing-library/react-native';
import ComparisonListScreen from './ComparisonListScreen';

test('the list of comparisons reloads each time it opens', async () => {
  const getComparisonLists = mockSuccess([{id: 3, name: 'Лампы', count: 2}]);
  getComparisonLists.mockResolvedValueOnce({ok: true, status: 200, data: []});
  const {store} = startTestStore({getComparisonLists}, ...comparisonBindings);
  renderInApp(<ComparisonListScreen />, {store});
  await act(flushPromises);
  screen.getByText('Тут пока ничего нет');
  screen.unmount();
  renderInApp(<ComparisonListScreen />, {store});
  await act(flushPromises);
  screen.getByText('Лампы');
});
