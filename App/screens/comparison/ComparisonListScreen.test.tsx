import {renderInApp} from 'App/components/renderInApp';
import {comparisonBindings} from 'App/workers/item/comparisonBindings';
import {answer, settle, startTestStore} from 'App/workers/testStore';
import {act, screen} from '@testing-library/react-native';
import ComparisonListScreen from './ComparisonListScreen';

test('what was compared on the site meanwhile shows when the page is opened again', async () => {
  const getComparisonLists = answer([{id: 3, name: 'Лампы', count: 2}]);
  getComparisonLists.mockResolvedValueOnce({ok: true, status: 200, data: []});
  const {store} = startTestStore({getComparisonLists}, ...comparisonBindings);
  renderInApp(<ComparisonListScreen />, {store});
  await act(settle);
  screen.getByText('Тут пока ничего нет');
  screen.unmount();
  renderInApp(<ComparisonListScreen />, {store});
  await act(settle);
  screen.getByText('Лампы');
});
