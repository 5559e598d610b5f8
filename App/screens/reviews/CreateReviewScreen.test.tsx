/*
 * Checks how the review form keeps what the user wrote when sending is slow, fails or is
 * interrupted. The screen runs on a test store with the review workers and a fake API, and some
 * tests render it several times on one store, so that text can outlive the component. The fake
 * navigation captures the screen's listener, which lets a test leave the page by calling `leave`.
 */
import {press, renderInApp} from 'App/components/renderInApp';
import {setInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import {userActions} from 'App/store/user';
import {reviewBindings} from 'App/workers/reviews/reviewBindings';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import CreateReviewScreen from './CreateReviewScreen';

/**
 * Holds the listener that the screen registered last, whatever the event. Until then, calling it
 * does nothing.
 */
let leave = () => {};
const addListener = (_event: string, listener: () => void) => {
  leave = listener;
  return () => undefined;
};
/**
 * `goBack` wraps `leave` in a function because the variable is reassigned later; passing `leave`
 * directly would keep the initial empty function.
 */
const screenProps = {
  navigation: {setParams: jest.fn(), goBack: () => leave(), addListener},
  route: {params: {item: {id: 7, sid: 70}, rating: 5}},
} as unknown as ScreenProps<'CreateReview'>;

test('if the review form opens while the review is still being sent, it waits, and restores the text after a failure', async () => {
  // Receives the promise's `resolve` once the API is called, so the test decides when the server
  // answers.
  let refuse = (_response: {ok: false}) => {};
  const postItemReview = () =>
    new Promise(resolve => {
      refuse = resolve;
    });
  const checkItemOrdered = mockSuccess({userCanWriteReview: true});
  const api = {postItemReview, checkItemOrdered} as never;
  const {store} = startTestStore(api, ...reviewBindings);
  store.dispatch(userActions.userSuccess({id: 1}));
  const values = {ratingId: 5, message: 'Тёплый', isAnonymously: false, photos: []};
  // The review is sent from the store before the form exists, as if an earlier form had started
  // it.
  store.dispatch(catalogActions.postItemReviewRequest({itemId: 7, values}));
  await flushPromises();

  renderInApp(<CreateReviewScreen {...screenProps} />, {store});
  await act(flushPromises);
  // While the request is pending, the form doesn't even ask whether the user may write a review.
  expect(checkItemOrdered).not.toHaveBeenCalled();

  await act(async () => {
    refuse({ok: false});
    await flushPromises();
    await flushPromises();
  });
  expect(screen.getByTestId('reviewInput').props.value).toBe('Тёплый');
});

// Both first attempts fail for the app, but they differ in what the server has kept. If no review
// is found, the second attempt posts again, which makes 2 posts. If review 8 of the same user is
// found, it is updated, and the count stays at 1.
test.each([
  {name: 'a rejected request', found: [], retryMethod: 'postItemReview', postCount: 2} as const,
  {
    name: 'a lost response',
    found: [{id: 8, userId: 1, ratingId: 5}],
    retryMethod: 'updateItemReview',
    postCount: 1,
  } as const,
])(
  'if the user makes a review anonymous after $name, the next attempt sends it anonymously',
  async ({found, retryMethod, postCount}) => {
    const api = {
      checkItemOrdered: mockSuccess({userCanWriteReview: true}),
      getItemReviews: mockSuccess({items: found}),
      postItemReview: mockClientError(),
      updateItemReview: mockClientError(),
    };
    const {store} = startTestStore(api as never, ...reviewBindings);
    store.dispatch(userActions.userSuccess({id: 1}));
    renderInApp(<CreateReviewScreen {...screenProps} />, {store});
    // The first press fails, the second changes the anonymity, and the third sends the review
    // again.
    await press('Отправить', 'Анонимно', 'Отправить');
    expect(api.postItemReview).toHaveBeenCalledTimes(postCount);
    // Both methods take the anonymity flag as their last argument, so one check covers either
    // case.
    const isAnonymous = api[retryMethod].mock.lastCall?.at(-1);
    expect(isAnonymous).toBe(true);
  },
);

test('an unsent review is restored when the form opens again, and cleared once it is sent', async () => {
  const api = {
    checkItemOrdered: mockSuccess({userCanWriteReview: true}),
    postItemReview: mockSuccess({id: 8}),
  };
  const {store} = startTestStore(api as never, ...reviewBindings);
  store.dispatch(userActions.userSuccess({id: 1}));
  // Each call mounts a new form on the same store and returns the function that unmounts it, so
  // restored text can't come from the component's own state.
  const open = async () => {
    const {unmount} = renderInApp(<CreateReviewScreen {...screenProps} />, {store});
    await act(flushPromises);
    return unmount;
  };
  const close = await open();
  fireEvent.changeText(screen.getByTestId('reviewInput'), 'Тёплый');
  act(leave);
  close();

  const closeAgain = await open();
  expect(screen.getByTestId('reviewInput').props.value).toBe('Тёплый');
  await press('Отправить');
  expect(api.postItemReview).toHaveBeenCalledTimes(1);
  closeAgain();

  await open();
  // The successful request has removed the stored text, so the third form starts empty.
  expect(screen.getByTestId('reviewInput').props.value).toBe('');
});

test('if a review is rejected after the user has left, a message offers to reopen the form with the selected rating', async () => {
  let answerLate = (_response: {ok: false}) => {};
  const postItemReview = () =>
    new Promise(resolve => {
      answerLate = resolve;
    });
  const api = {checkItemOrdered: mockSuccess({userCanWriteReview: true}), postItemReview};
  const {store} = startTestStore(api as never, ...reviewBindings);
  store.dispatch(userActions.userSuccess({id: 1}));
  const {unmount} = renderInApp(<CreateReviewScreen {...screenProps} />, {store});
  await act(flushPromises);
  // Changes the rating from the route's 5 to 2, so the final check can tell the selected rating
  // from the initial one.
  fireEvent.press(screen.getByTestId('star-2-true'));
  await press('Отправить');
  // The page is left and unmounted while the request is still pending, so the rejection arrives
  // with no form to show it.
  act(leave);
  unmount();

  const push = jest.fn();
  setInstance({push, getCurrentRoute: () => undefined} as never);
  await act(async () => {
    answerLate({ok: false});
    await flushPromises();
  });
  // Presses the button of the message. If there is no message, nothing is called and the next
  // check fails.
  store.getState().stuff.snackbarData?.buttonParams?.onPress?.();
  expect(push).toHaveBeenCalledWith('CreateReview', expect.objectContaining({rating: 2}));
  setInstance();
});
