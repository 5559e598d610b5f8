import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {withoutNulls} from 'App/helpers/server/coerce';
import {catalogActions} from 'App/store/catalog';
import {filterPageSelector, matchesFilterPage} from 'App/store/catalog/filters';
import {getSelectedCityId} from 'App/store/location';
import {selectCurrencyName} from 'App/store/user';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {call, put, select} from 'typed-redux-saga';

/** The filters of a list, and how many items are left by what is being chosen of them. */
export function* getFilters(api: Api, {params}: ReturnType<typeof catalogActions.filtersRequest>) {
  const {itemListID, selectedFilters, q, isWish, collectionId} = params;
  const currency = yield* select(selectCurrencyName);
  const filterPage = yield* select(filterPageSelector);
  const {ok, data} = isWish
    ? yield* call(
        api.getWishItems,
        1,
        undefined,
        // The method changes what it is given.
        {...selectedFilters},
        currency,
        Constants.filters.onlyFilters,
        q,
        collectionId,
      )
    : yield* call(api.getItemListFilters, {
        ...params,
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

/** Ready choices of filters. */
export function* getFilterPages(
  api: ReadOnlyApi,
  {categoryUrl, itemListID, categoryId}: ReturnType<typeof catalogActions.filterPagesRequest>,
) {
  const {ok, data} = yield* call(api.getFilterPages, categoryUrl, categoryId);
  if (ok) {
    yield* put(catalogActions.filterPagesSuccess({data: data ?? {}, itemListID, categoryUrl}));
  }
}
