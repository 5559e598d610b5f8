import {renderInApp} from 'App/components/renderInApp';
import {userActions} from 'App/store/user';
import {claimBindings} from 'App/workers/claim/claimBindings';
import {mockSuccess, startTestStore} from 'App/workers/testStore';
import {screen} from '@testing-library/react-native';
import ClaimItemsStepScreen from './ClaimItemsStepScreen';

test.each([
  {title: 'the full list has a button that selects all items', query: '', canChooseAll: true},
  // "Select all" would include items that the search didn't find.
  {
    title: 'search results have no button that selects all items',
    query: 'пряжа',
    canChooseAll: false,
  },
])('the user can add items that were not ordered, and $title', async ({query, canChooseAll}) => {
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
