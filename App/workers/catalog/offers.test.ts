import {catalogActions} from 'App/store/catalog';
import {answer, refuse, settle, startTestStore} from 'App/workers/testStore';
import {offerBindings} from './offerBindings';

const FIRST_PAGE = {offerType: 'Gift', url: '/offers/?type=gift', page: 1, question: 'Омск'};

test('the promotions of another city are nobody’s when they come late', async () => {
  let deliver = (_items: object[]) => {};
  const customGetRequest = () =>
    new Promise(resolve => {
      deliver = items => resolve({ok: true, data: {items, _meta: {currentPage: 1}}});
    });
  const {store} = startTestStore({customGetRequest} as never, ...offerBindings);
  const ask = async (question: string) => {
    store.dispatch(catalogActions.promoPageRequest({...FIRST_PAGE, question}));
    await settle();
  };
  await ask('Омск');
  const deliverLate = deliver;
  await ask('Томск');
  deliverLate([{id: 1}]);
  await settle();
  expect(store.getState().catalog.promoExtraPages.Gift?.items).toBeUndefined();
  deliver([{id: 2}]);
  await settle();
  expect(store.getState().catalog.promoExtraPages).toMatchObject({Gift: {items: [{id: 2}]}});
});

test('what fails is told where it belongs, and takes nothing away', async () => {
  const api = {getOffers: refuse(), customGetRequest: refuse(), getOffer: answer(null)};
  const {store} = startTestStore(api as never, ...offerBindings);
  store.dispatch(catalogActions.getOffersSuccess([{type: 'Gift'}]));
  store.dispatch(catalogActions.getOffersRequest());
  store.dispatch(catalogActions.offerInfoRequest(4));
  store.dispatch(catalogActions.promoPageRequest({...FIRST_PAGE, page: 2}));
  await settle();
  expect(store.getState().catalog).toMatchObject({
    offers: [{type: 'Gift'}],
    hasOffersFailed: true,
    offer: {},
    promoExtraPages: {Gift: {failure: {page: 2}}},
  });
});
