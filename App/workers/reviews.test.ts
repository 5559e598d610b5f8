import {catalogActions} from 'App/store/catalog';
import {userActions} from 'App/store/user';
import {reviewBindings} from './reviews';
import {answer, refuse, settle, startTestStore} from './testStore';

test.each([
  {name: 'accepted', api: answer(), updates: 2},
  {name: 'refused', api: refuse(), updates: 0},
])('each $name item that the user won’t rate counts in the profile', async ({api, updates}) => {
  const {store, types} = startTestStore({declineItemEvaluation: api}, ...reviewBindings);
  store.dispatch(catalogActions.declineItemWidgetEvaluationRequest(5, true));
  store.dispatch(catalogActions.declineItemWidgetEvaluationRequest(6, true));
  await settle();
  expect(types().filter(type => type === userActions.updateProfileData.type)).toHaveLength(updates);
});
