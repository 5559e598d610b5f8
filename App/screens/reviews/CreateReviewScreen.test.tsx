import {renderInApp} from 'App/components/renderInApp';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import {userActions} from 'App/store/user';
import {reviewBindings} from 'App/workers/reviews/reviewBindings';
import {answer, settle, startTestStore} from 'App/workers/testStore';
import {act, screen} from '@testing-library/react-native';
import CreateReviewScreen from './CreateReviewScreen';

test('a review on its way is waited for before the form can send another', async () => {
  let refuse = (_response: {ok: false}) => {};
  const postItemReview = () =>
    new Promise(resolve => {
      refuse = resolve;
    });
  const checkItemOrdered = answer({userCanWriteReview: true});
  const api = {postItemReview, checkItemOrdered} as never;
  const {store} = startTestStore(api, ...reviewBindings);
  store.dispatch(userActions.userSuccess({id: 1}));
  const values = {ratingId: 5, message: 'Тёплый', isAnonymously: false, photos: []};
  store.dispatch(catalogActions.postItemReviewRequest({itemId: 7, values}));
  await settle();

  const screenProps = {
    navigation: {setParams: jest.fn()},
    route: {params: {item: {id: 7, sid: 70}}},
  };
  renderInApp(<CreateReviewScreen {...(screenProps as unknown as ScreenProps<'CreateReview'>)} />, {
    store,
  });
  await act(settle);
  expect(checkItemOrdered).not.toHaveBeenCalled();

  await act(async () => {
    refuse({ok: false});
    await settle();
    await settle();
  });
  expect(screen.getByTestId('reviewInput').props.value).toBe('Тёплый');
});
