import {renderInApp} from 'App/components/renderInApp';
import {itemStatusActions} from 'App/store/itemStatus';
import {itemListBindings} from 'App/workers/catalog/itemLists';
import {mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, screen} from '@testing-library/react-native';
import {AnaloguesList} from './AnaloguesList';

test('if there is only one similar item, it stays hidden until its stock is known, and also if it is sold out', async () => {
  const getItemAnalogues = mockSuccess({items: [{id: 1, sid: 10, name: 'Кружка'}]});
  const {store} = startTestStore({getItemAnalogues}, ...itemListBindings);
  renderInApp(<AnaloguesList listId="a" itemSid={5} emptyType="analogues" />, {store});
  await act(() => new Promise(resolve => setTimeout(resolve, 300)));
  expect(getItemAnalogues).toHaveBeenCalled();
  expect(screen.queryByText('Кружка')).toBeNull();
  const soldOut = {id: 1, is_available_in_settlement: true, is_enough: false, balance: 0};
  act(() => void store.dispatch(itemStatusActions.itemStatusSuccess({items: [soldOut]}, 'a')));
  await screen.findByText(/Не нашли аналогов/);
  expect(screen.queryByText('Кружка')).toBeNull();
});
