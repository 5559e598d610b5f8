import {renderInApp} from 'App/components/renderInApp';
import {userActions} from 'App/store/user';
import {claimBindings} from 'App/workers/claim/claimBindings';
import {mockSuccess, startTestStore} from 'App/workers/testStore';
import {screen} from '@testing-library/react-native';
import ClaimItemsStepScreen from './ClaimItemsStepScreen';

test.each([
  {
    title:
      'for a claim, the list of items has the buttons "select all" and "add an item that was not ordered"',
    query: '',
    canChooseAll: true,
  },
  {
    title: 'for a claim, search results have only the button "add an item that was not ordered"',
    query: 'пряжа',
    canChooseAll: false,
  },
])('$title', async ({query, canChooseAll}) => {
  const items = [{id: 7, itemId: 7, orderId: 5, name: 'Пряжа'}];
  const getClaimOrderItems = mockSuccess({items, isVisibleButton: true});
  const {store} = startTestStore(
    {getClaimOrderItems, setStepClaim: mockSuccess()},
    ...claimBindings,
  );
  store.dispatch(userActions.userSuccess({id: 1}));
  renderInApp(
    <ClaimItemsStepScreen
      route={{key: 'items', name: 'ClaimItemsStep', params: {claimId: 3, query}}}
      navigation={{isFocused: () => true} as never}
    />,
    {store},
  );
  await screen.findByText('Пряжа');
  expect(screen.getByText('добавьте товар не из заказа')).toBeOnTheScreen();
  expect(!!screen.queryByTestId('chooseAll')).toBe(canChooseAll);
});
