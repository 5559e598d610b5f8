import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {withoutNulls} from 'App/helpers/server/coerce';
import {catalogActions} from 'App/store/catalog';
import {filterPageSelector, matchesFilterPage} from 'App/store/catalog/filters';
import {getSelectedCityId} from 'App/store/location';
import {selectCurrencyName} from 'App/store/user';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {call, put, select} from 'typed-redux-saga';

type FiltersRequest = ReturnType<typeof catalogActions.filtersRequest>;

/** Requests the filters from the service that the list comes from: favourites or the catalogue. */
function* fetchFilters(api: Api, params: FiltersRequest['params']) {
  const {itemListID, selectedFilters, q, isWish, collectionId} = params;
  const currency = yield* select(selectCurrencyName);
  if (isWish) {
    // If no filters are selected, pass an empty object. Otherwise, the request would have no
    // `filters` parameter.
    const filters = {...selectedFilters};
    const {onlyFilters} = Constants.filters;
    // The response contains no items, so the page and the sort order don't matter.
    return yield* call(() =>
      api.getWishItems(1, undefined, filters, currency, onlyFilters, q, collectionId),
    );
  }
  const filterPage = yield* select(filterPageSelector);
  // A filter page (predefined combination) applies only while all its filters are selected.
  const isOnFilterPage = matchesFilterPage(filterPage[itemListID], selectedFilters);
  return yield* call(api.getItemListFilters, {
    ...params,
    filterPage: isOnFilterPage ? filterPage : {},
    settlementId: yield* select(getSelectedCityId),
    currency,
  });
}

/** Loads the filters of a list, and the number of items that match the selected ones. */
export function* getFilters(api: Api, {params}: FiltersRequest) {
  const {itemListID} = params;
  const {ok, data} = yield* fetchFilters(api, params);
  if (!ok) {
    yield* put(catalogActions.filtersFailure(itemListID));
    return;
  }
  const {filters, meta} = withoutNulls(data ?? {});
  yield* put(catalogActions.filtersSuccess({data: filters, itemListID, filterMeta: meta}));
}

/** Loads predefined combinations of filters. */
export function* getFilterPages(
  api: ReadOnlyApi,
  {categoryUrl, itemListID, categoryId}: ReturnType<typeof catalogActions.filterPagesRequest>,
) {
  const {ok, data} = yield* call(api.getFilterPages, categoryUrl, categoryId);
  if (ok) {
    yield* put(catalogActions.filterPagesSuccess({data: data ?? {}, itemListID, categoryUrl}));
  }
}
