import {catalogActions} from 'App/store/catalog';
import {latest, latestSubmitted, loaded} from 'App/workers/bindings';

const search = loaded(() => import('./search'));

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
