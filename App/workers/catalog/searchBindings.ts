import {catalogActions} from 'App/store/catalog';
import {latest, loaded} from 'App/workers/bindings';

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
  latest(catalogActions.sendSearchPhotoRequest, search('sendSearchPhoto')),
  latest(catalogActions.searchByBarcodeRequest, search('searchByBarcode')),
];
