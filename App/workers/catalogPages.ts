import type {Api} from 'App/api/Api';
import type {Item} from 'App/api/records/item';
import type {PageBlock} from 'App/api/records/trademark';
import {toRecord, toRecords, toText} from 'App/helpers/server/answers';
import {catalogPageActions} from 'App/store/catalogPages';
import {getSelectedCityId} from 'App/store/location';
import {selectCurrencyName} from 'App/store/user';
import {mapValues} from 'es-toolkit/object/mapValues';
import {call, put, select} from 'typed-redux-saga';

type Actions = typeof catalogPageActions;

const NOT_FOUND = 404;

/** Some blocks name their type in another field, and a few have no id. */
const toBlocks = (blocks: unknown, part: number): PageBlock[] =>
  (toRecords(blocks) ?? []).map((block, index) => ({
    type: toText(block.type ?? block['@type']),
    id: toText(block.id) || `${part}-${index}`,
    data: toRecord(block.data),
    algo: toText(block.algo) || undefined,
  }));

export function* getPageBlocks(api: Api, {page, part}: ReturnType<Actions['pageBlocksRequest']>) {
  const currency = yield* select(selectCurrencyName);
  const cityId = yield* select(getSelectedCityId);
  const {ok, status, data} =
    page.kind === 'trademark'
      ? yield* call(api.getTrademarkBlocks, page.id, part)
      : yield* call(api.getCategoryBlocks, page.id, part, currency, cityId);
  // The server may promise more parts than it has.
  const isBehindEnd = status === NOT_FOUND && part > 1;
  yield* put(
    ok || isBehindEnd
      ? catalogPageActions.pageBlocksSuccess(page, {
          ...(ok && data),
          blocks: ok ? toBlocks(data?.blocks, part) : [],
        })
      : catalogPageActions.pageBlocksFailure(page),
  );
}

export function* getPageGoods(api: Api, {page}: ReturnType<Actions['pageGoodsRequest']>) {
  const ask =
    page.kind === 'trademark' ? api.getTrademarkProductBlocks : api.getCategoryProductBlocks;
  const cityId = yield* select(getSelectedCityId);
  const currency = yield* select(selectCurrencyName);
  const {ok, data} = yield* call(ask, page.id, cityId, currency);
  yield* put(
    ok
      ? catalogPageActions.pageGoodsSuccess(
          page,
          mapValues(toRecord(data?.blocks), items => (toRecords(items) ?? []) as Item[]),
        )
      : catalogPageActions.pageGoodsFailure(page),
  );
}
