import {catalogActions} from 'App/store/catalog';
import {latest, latestSubmitted, lazyWorkers} from 'App/workers/bindings';

const search = lazyWorkers(() => import('./search'));

export const searchBindings = [
  latest(
    catalogActions.searchHintsRequest,
    search('getSearchHints', catalogActions.searchHintsFailure),
  ),
  latest(
    catalogActions.searchRecommendationsRequest,
    search('getSearchRecommendations', catalogActions.searchRecommendationsFailure),
  ),
  latestSubmitted(catalogActions.sendSearchPhotoRequest, search('sendSearchPhoto')),
  latestSubmitted(catalogActions.searchByBarcodeRequest, search('searchByBarcode')),
];
