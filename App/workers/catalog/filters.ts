import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {withoutNulls} from 'App/helpers/server/coerce';
import {catalogActions} from 'App/store/catalog';
import {filterPageSelector, matchesFilterPage} from 'App/store/catalog/filters';
import {getSelectedCityId} from 'App/store/location';
import {selectCurrencyName} from 'App/store/user';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {call, put, select} from 'typed-redux-saga';

/** Loads the filters of a list, and the number of items that match the selected ones. */
export function* getFilters(api: Api, {params}: ReturnType<typeof catalogActions.filtersRequest>) {
  const {itemListID, selectedFilters, q, isWish, collectionId} = params;
  const currency = yield* select(selectCurrencyName);
  const filterPage = yield* select(filterPageSelector);
  const {ok, data} = isWish
    ? yield* call(
        api.getWishItems,
        1,
        undefined,
        // Pass a copy, because the method changes this object.
        {...selectedFilters},
        currency,
        Constants.filters.onlyFilters,
        q,
        collectionId,
      )
    : yield* call(api.getItemListFilters, {
        ...params,
        // A filter page (predefined combination) applies only while all its filters are selected.
        filterPage: matchesFilterPage(filterPage[itemListID], selectedFilters) ? filterPage : {},
        settlementId: yield* select(getSelectedCityId),
        currency,
      });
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
