import {catalogActions} from 'App/store/catalog';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {offerBindings} from './offerBindings';

const FIRST_PAGE = {offerType: 'Gift', url: '/offers/?type=gift', page: 1, queryKey: 'Омск'};

test('promotions for the previous city are ignored if they arrive late', async () => {
  let deliver = (_items: object[]) => {};
  const customGetRequest = () =>
    new Promise(resolve => {
      deliver = items => resolve({ok: true, data: {items, _meta: {currentPage: 1}}});
    });
  const {store} = startTestStore({customGetRequest} as never, ...offerBindings);
  const ask = async (queryKey: string) => {
    store.dispatch(catalogActions.promoPageRequest({...FIRST_PAGE, queryKey}));
    await flushPromises();
  };
  await ask('Омск');
  const deliverLate = deliver;
  await ask('Томск');
  deliverLate([{id: 1}]);
  await flushPromises();
  expect(store.getState().catalog.promoExtraPages.Gift?.items).toBeUndefined();
  deliver([{id: 2}]);
  await flushPromises();
  expect(store.getState().catalog.promoExtraPages).toMatchObject({Gift: {items: [{id: 2}]}});
});

test('if promotions fail to load, the promotion tabs stay, and the failure is stored', async () => {
  const api = {
    getOffers: mockClientError(),
    customGetRequest: mockClientError(),
    getOffer: mockSuccess(null),
  };
  const {store} = startTestStore(api as never, ...offerBindings);
  store.dispatch(catalogActions.getOffersSuccess([{type: 'Gift'}]));
  store.dispatch(catalogActions.getOffersRequest());
  store.dispatch(catalogActions.offerInfoRequest(4));
  store.dispatch(catalogActions.promoPageRequest({...FIRST_PAGE, page: 2}));
  await flushPromises();
  expect(store.getState().catalog).toMatchObject({
    offers: [{type: 'Gift'}],
    hasOffersFailed: true,
    offer: {},
    promoExtraPages: {Gift: {failure: {page: 2}}},
  });
});
