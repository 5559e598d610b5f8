import {press, renderInApp} from 'App/components/renderInApp';
import {catalogActions} from 'App/store/catalog';
import {userActions} from 'App/store/user';
import {reviewBindings} from 'App/workers/reviews/reviewBindings';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act} from '@testing-library/react-native';
import {RateItems} from './RateItems';

test('if the user declines to review an item, the number of items to review in the profile goes down', async () => {
  const {store} = startTestStore({declineItemEvaluation: mockSuccess()}, ...reviewBindings);
  const row = {screen: 'UserReviewsAndQuestions', count: '2'};
  store.dispatch(userActions.profileDataSuccess([{component: 'RowBlock', items: [row]}]));
  const items = [{itemId: 5}, {itemId: 6}];
  store.dispatch(catalogActions.itemsForWidgetEvaluationSuccess({items}));
  renderInApp(<RateItems isProfile />, {store});
  await press('Не оценивать');
  await act(flushPromises);
  expect(store.getState().user.profileData).toMatchObject([{items: [{count: '1'}]}]);
});
