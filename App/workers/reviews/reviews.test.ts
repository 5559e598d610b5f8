import type {ItemReview, ReviewPhoto} from 'App/api/records/review';
import {catalogActions} from 'App/store/catalog';
import {getItemsForEvaluation, type ReviewValues} from 'App/store/catalog/reviews';
import {USER_REVIEWS} from 'App/store/catalog/state';
import {userActions} from 'App/store/user';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {uploadBindings} from 'App/workers/uploadBindings';
import {reviewBindings} from './reviewBindings';

const REFUSED = {ok: false as const, status: 422, problem: 'CLIENT_ERROR' as const};
/** The server has processed the request, but the response is lost. */
const LOST = {ok: false as const, problem: 'NETWORK_ERROR' as const};

test.each([
  {
    name: 'each item that the user declines to rate reduces the counter in the profile',
    api: mockSuccess(),
    updates: 2,
  },
  {
    name: 'if declining to rate an item fails, the counter in the profile stays',
    api: mockClientError(),
    updates: 0,
  },
])('$name', async ({api, updates}) => {
  const {store, types} = startTestStore({declineItemEvaluation: api}, ...reviewBindings);
  store.dispatch(catalogActions.declineItemWidgetEvaluationRequest(5, true));
  store.dispatch(catalogActions.declineItemWidgetEvaluationRequest(6, true));
  await flushPromises();
  expect(types().filter(type => type === userActions.updateProfileData.type)).toHaveLength(updates);
});

test('a review has no item if the server sends null', async () => {
  const getItemReviews = mockSuccess({items: [{id: 5, item: null}]} as never);
  const {store} = startTestStore({getItemReviews}, ...reviewBindings);
  store.dispatch(catalogActions.itemReviewsRequest({queryKey: 'own'}));
  await flushPromises();
  expect(store.getState().catalog.reviews[USER_REVIEWS]?.items).toEqual([{id: 5}]);
});

test('string ids of items to rate are converted to numbers', async () => {
  const getItemsForEvaluation = mockSuccess([{itemId: '1234'}, {itemId: '4321'}]);
  const {store} = startTestStore({getItemsForEvaluation} as never, ...reviewBindings);
  store.dispatch(catalogActions.itemsForEvaluationRequest());
  await flushPromises();
  store.dispatch(catalogActions.declineItemEvaluationRequest(1234, true));
  expect(store.getState().catalog.itemsForEvaluation).toEqual([{itemId: 4321}]);
});

test('if the response with the items to rate is not a list, there are no items to rate', async () => {
  const {store} = startTestStore(
    {getItemsForEvaluation: mockSuccess({} as never)},
    ...reviewBindings,
  );
  store.dispatch(catalogActions.itemsForEvaluationRequest());
  await flushPromises();
  expect(getItemsForEvaluation(store.getState())).toEqual([]);
});

/**
 * Starts the app with a mock server that stores the reviews of one user. `send` submits the form.
 */
const openShop = () => {
  const requests: string[] = [];
  const failures = new Map<string, typeof REFUSED | typeof LOST>();
  let written: ItemReview | undefined;
  let photos: ReviewPhoto[] = [];
  const exchange = async <Data>(name: string, work: () => Data) => {
    requests.push(name);
    const failure = failures.get(name);
    failures.delete(name);
    const data = failure && failure !== LOST ? undefined : work();
    return failure ?? {ok: true as const, status: 200, data};
  };
  const write = (ratingId: number, message = '') => {
    written = {...written, id: 8, userId: 1, userName: '', ratingId, message} as ItemReview;
    return written;
  };
  const {store, types} = startTestStore(
    {
      getItemReviews: () =>
        exchange('find', () => ({items: written ? [{...written, photos}] : []})),
      postItemReview: (_item, stars, _user, text) => exchange('post', () => write(stars, text)),
      updateItemReview: (_id, stars, text) => exchange('put', () => write(stars, text)),
      addPhotoToReview: (_id, {path}) =>
        exchange(`+${path}`, () => {
          const photo = {id: Number(path), file_path_url: 'stored'};
          photos = [photo, ...photos];
          return photo;
        }),
      deletePhotoToReview: id =>
        exchange(`-${id}`, () => {
          photos = photos.filter(photo => photo.id !== id);
        }),
    },
    ...reviewBindings,
    ...uploadBindings,
  );
  store.dispatch(userActions.userSuccess({id: 1}));
  const send = async (values: Partial<ReviewValues>, review?: ItemReview) => {
    requests.length = 0;
    const reply = {onSuccess: jest.fn(), onFailure: jest.fn()};
    const all = {ratingId: 5, message: 'Хорошо', isAnonymously: false, photos: [], ...values};
    store.dispatch(
      catalogActions.postItemReviewRequest({itemId: 7, values: all, review, ...reply}),
    );
    for (let step = 0; step < 5; step += 1) {
      await flushPromises();
    }
    const [errors] = reply.onFailure.mock.calls[0] ?? [];
    return {requests: requests.join(' '), errors, isSent: reply.onSuccess.mock.calls.length === 1};
  };
  return {store, types, failures, send};
};

const photos = [{path: '1'}, {path: '2'}, {path: '3'}];

test('if a photo of a review fails to upload, the next attempt sends only this photo', async () => {
  const {failures, send, store} = openShop();
  failures.set('+2', REFUSED);
  const first = await send({photos});
  expect(first).toMatchObject({requests: 'post +1 +2 +3', isSent: false});
  expect(first.errors.photos).toContain('не все фото');

  expect(await send({photos})).toEqual({requests: '+2', isSent: true});
  expect(store.getState().catalog.reviewDrafts).toEqual({});
});

test('if a photo of a review fails to upload and the user then edits the review, the next attempt sends only the changes', async () => {
  const {failures, send} = openShop();
  failures.set('+3', REFUSED);
  await send({photos});
  const {requests, isSent} = await send({message: 'Отлично', photos: photos.slice(1, 2)});
  expect([requests, isSent]).toEqual(['put -1', true]);
});

test('after lost responses, neither a review nor its photos are sent twice', async () => {
  const {failures, send, types} = openShop();
  failures.set('post', LOST).set('+2', LOST);
  expect((await send({photos})).errors.error).toContain('Нет связи');
  expect(await send({photos})).toEqual({requests: 'find +1 +2 find +3', isSent: true});
  expect(types()).toContain(catalogActions.postItemReviewSuccess.type);
});

test('if the user submits a review without changes, it is still sent again', async () => {
  const {send} = openShop();
  const review = {id: 8, ratingId: 5, message: 'Хорошо'} as ItemReview;
  expect(await send({}, review)).toEqual({requests: 'put', isSent: true});
});

test('if the response to an edited review is lost, the user can still send the old text again', async () => {
  const {failures, send} = openShop();
  const review = {id: 8, ratingId: 5, message: 'Хорошо'} as ItemReview;
  failures.set('put', LOST);
  await send({message: 'Плохо'}, review);
  expect(await send({}, review)).toEqual({requests: 'put', isSent: true});
});

const openReviewForm = async (checkItemOrdered: ReturnType<typeof mockSuccess<object>>) => {
  const getItemReviews = mockSuccess({items: [{userId: 2}, {id: 8, userId: 1}]});
  const {store} = startTestStore({checkItemOrdered, getItemReviews} as never, ...reviewBindings);
  store.dispatch(userActions.userSuccess({id: 1}));
  const reply = {onSuccess: jest.fn(), onFailure: jest.fn()};
  store.dispatch(catalogActions.ownReviewRequest({itemId: 7, itemSid: 70, ...reply}));
  await flushPromises();
  return reply;
};

test('the review form gets an error if it cannot check whether the user may write a review', async () => {
  const {onSuccess, onFailure} = await openReviewForm(mockClientError());
  expect(onFailure).toHaveBeenCalledTimes(1);
  expect(onSuccess).not.toHaveBeenCalled();
});

test('the review form gets the existing review if the user may edit it', async () => {
  const {onSuccess} = await openReviewForm(mockSuccess({canUserEditReview: true}));
  const review = {id: 8, userId: 1};
  expect(onSuccess).toHaveBeenCalledWith({canUserEditReview: true, review});
});
