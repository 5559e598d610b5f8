import {press, renderInApp} from 'App/components/renderInApp';
import {claimActions} from 'App/store/claim';
import {startTestStore} from 'App/workers/testStore';
import {fireEvent, screen} from '@testing-library/react-native';
import {ClaimTypeModifiers} from './ClaimTypeModifiers';

const getItem = (reason?: string) => ({
  id: 7,
  fields: [
    {
      key: 'claimItemReasonId',
      placeholder: 'Причина',
      value: reason,
      options: [
        {id: 1, name: 'Брак', selected: !!reason},
        {id: 2, name: 'Недостача'},
      ],
    },
    {
      key: 'quantities',
      type: 'fieldset',
      fields: [
        {key: 'orderedQty', label: 'Заказано', value: 5},
        {key: 'receivedQty', label: 'Получено', value: 5, minValue: 0, maxValue: 4},
      ],
    },
  ],
});

test('the quantity fields of a claimed item appear after a reason is selected, and too high a quantity becomes the maximum', async () => {
  const {store, actions} = startTestStore({});
  const {rerender} = renderInApp(<ClaimTypeModifiers claimId={3} claimItem={getItem()} />, {store});
  expect(screen.queryByTestId('inputLabelOrdered')).toBeNull();
  await press('Причина', 'Недостача');

  rerender(<ClaimTypeModifiers claimId={3} claimItem={getItem('Недостача')} />);
  expect(screen.getByTestId('inputLabelOrdered').props.value).toBe('5');
  const received = screen.getByTestId('inputLabelReceived');
  fireEvent.changeText(received, '9');
  fireEvent(received, 'blur');
  const {type} = claimActions.updateClaimItemRequest;
  expect(actions.filter(action => action.type === type)).toMatchObject([
    {options: {claimItemReasonId: 2}},
    {options: {receivedQty: 4}},
  ]);
});
