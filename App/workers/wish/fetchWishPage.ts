import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {type ItemListRequest, selectPagedItems} from 'App/store/catalog/itemLists';
import {getLatestList} from 'App/store/pagedList';
import type {RootState} from 'App/store/rootReducer';
import {selectCurrencyName} from 'App/store/user';
import {selectIsWished} from 'App/store/wish';
import {call, select} from 'typed-redux-saga';

const {perPage, filters} = Constants;

/** How many of the list's items the server has in it, and how many have lost their heart since they came. */
const selectCounts = (state: RootState, listId: string) => {
  const {items = []} = getLatestList(selectPagedItems(state, listId));
  const listed = items.filter(({id}) => selectIsWished(state, id, true)).length;
  return {listed, emptied: items.length - listed};
};

/**
 * A page of the wish list. Items whose hearts were emptied stay on screen, to be put back; on the server
 * the others have moved up into their place, so that the next ones may stand on an earlier page.
 */
export function* fetchWishPage(api: Api, params: ItemListRequest) {
  const {itemListID, page = 1, sort, selectedFilters, q, collectionId} = params;
  const currency = yield* select(selectCurrencyName);
  const ask = (number: number) =>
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
  const {pending} = yield* select(selectPagedItems, itemListID);
  if (pending?.page === 1) {
    // The whole list comes anew, without the emptied hearts.
    return yield* ask(page);
  }
  const {listed, emptied} = yield* select(selectCounts, itemListID);
  const next = Math.floor(listed / perPage) + 1;
  const response = yield* ask(next);
  // Only the end of that page may be new.
  const following = response.ok && listed % perPage ? yield* ask(next + 1) : response;
  if (!response.ok || !following.ok) {
    return following;
  }
  const {items = [], meta} = following.data ?? {};
  return {
    ...following,
    data: {
      items: following === response ? items : [...(response.data?.items ?? []), ...items],
      // The total counts what the list shows.
      meta: {...meta, totalCount: (meta?.totalCount ?? 0) + emptied},
    },
  };
}
