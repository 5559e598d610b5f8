import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {type ItemListRequest, selectPagedItems} from 'App/store/catalog/itemLists';
import {getLatestList} from 'App/store/pagedList';
import type {RootState} from 'App/store/rootReducer';
import {selectCurrencyName} from 'App/store/user';
import {selectIsWished} from 'App/store/wish';
import {call, type SagaGenerator, select} from 'typed-redux-saga';

const {perPage, filters} = Constants;

/**
 * Counts the items of a list that are still favourites, and those that the user has removed since
 * the list loaded.
 */
const selectCounts = (state: RootState, listId: string) => {
  const {items = []} = getLatestList(selectPagedItems(state, listId));
  const wishedCount = items.filter(({id}) => selectIsWished(state, id, true)).length;
  return {wishedCount, removedCount: items.length - wishedCount};
};

type WishPage = Awaited<ReturnType<Api['getWishItems']>>;

/**
 * Loads the favourites that follow the loaded ones. Removed items stay visible, so that the user
 * can restore them. On the server, the items after them have moved up, so the next items may be on
 * an earlier page.
 */
function* fetchNextItems(listId: string, loadPage: (page: number) => SagaGenerator<WishPage>) {
  // Skip only the items that are still favourites, because the server no longer counts the others.
  const {wishedCount, removedCount} = yield* select(selectCounts, listId);
  const nextPage = Math.floor(wishedCount / perPage) + 1;
  let response = yield* loadPage(nextPage);
  if (!response.ok) {
    return response;
  }
  let items = response.data?.items ?? [];
  const isPartlyLoaded = wishedCount % perPage > 0;
  if (isPartlyLoaded) {
    // The list already contains a part of this page, so also load the following one.
    response = yield* loadPage(nextPage + 1);
    if (!response.ok) {
      return response;
    }
    items = [...items, ...(response.data?.items ?? [])];
  }
  const {meta} = response.data ?? {};
  // Include the removed items in the total, because they are still visible.
  const totalCount = (meta?.totalCount ?? 0) + removedCount;
  return {...response, data: {items, meta: {...meta, totalCount}}};
}

export function* fetchWishPage(api: Api, params: ItemListRequest) {
  const {itemListID, page = 1, sort, selectedFilters, q, collectionId} = params;
  const currency = yield* select(selectCurrencyName);
  const loadPage = (number: number) =>
    call(
      api.getWishItems,
      number,
      sort,
      selectedFilters ?? {},
      currency,
      filters.onlyItems,
      q,
      collectionId,
    );
  if (page === 1) {
    // Start the list again. `fetchNextItems` would continue after the old items, which are still
    // visible.
    return yield* loadPage(page);
  }
  return yield* fetchNextItems(itemListID, loadPage);
}
