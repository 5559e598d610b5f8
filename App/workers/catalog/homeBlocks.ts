import type {Api} from 'App/api/Api';
import type {HomeBlock} from 'App/api/records/banner';
import {toRecords, withoutNulls} from 'App/helpers/server/coerce';
import {categoryActions, ORDERS_BLOCK, OrderReadyWidgetSelector} from 'App/store/category';
import type {RootState} from 'App/store/rootReducer';
import {isSignOut} from 'App/store/signOut';
import {runSafely, watcher} from 'App/workers/bindings';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import type {Task} from 'redux-saga';
import {call, cancel, fork, put, race, select, take} from 'typed-redux-saga';

type Category = typeof categoryActions;
type HomeBlocksRequest = ReturnType<Category['homeBlocksRequest']>;

const hasHomeBlocks = ({category}: RootState) => !!category.homeBlocks.items?.length;

/** The first page, in which new orders are looked for, says nothing of those that stand on a later one. */
const areOrdersFurtherDown = ({category}: RootState) => {
  const {items = [], meta} = category.homeBlocks;
  return items.findIndex(({type}) => type === ORDERS_BLOCK) >= (meta?.perPage ?? items.length);
};

const hasOrders = (orders: unknown) => Object.keys(orders ?? {}).length > 0;

function* readBlocks(api: Api, row?: number) {
  const {ok, data} = yield* call(api.getHomeBlocks, row);
  return ok ? (toRecords(withoutNulls(data ?? [])) as HomeBlock[] | undefined) : undefined;
}

function* getHomeBlocks(api: Api, {row_num, reset, isCheckOrderReadyWidget}: HomeBlocksRequest) {
  const blocks = yield* readBlocks(api, row_num);
  if (!blocks) {
    yield* put(categoryActions.homeBlocksFailure());
    return;
  }
  if (isCheckOrderReadyWidget && (yield* select(hasHomeBlocks))) {
    const block = blocks.find(({type}) => type === ORDERS_BLOCK);
    const known = yield* select(OrderReadyWidgetSelector);
    const hasNone = !hasOrders(block?.data) && !hasOrders(known);
    const isUnseen = !block && (yield* select(areOrdersFurtherDown));
    if (!blocks.length || hasNone || isUnseen || isEqual(block?.data, known)) {
      return;
    }
    if (!hasOrders(block?.data)) {
      yield* put(categoryActions.homeOrdersGone());
      return;
    }
  }
  yield* put(categoryActions.homeBlocksSuccess(blocks, reset));
}

/** The user's orders stand among the blocks: when he leaves meanwhile, they are asked for anew. */
function* loadHomeBlocks(api: Api, request: HomeBlocksRequest) {
  let hasLeft = true;
  while (hasLeft) {
    const {signOut} = yield* race({
      blocks: call(getHomeBlocks, api, request),
      signOut: take(isSignOut),
    });
    hasLeft = !!signOut;
  }
}

/**
 * Only the latest request counts: an order may have been paid since the one before. But what the buyer hasn't asked
 * for must not end the loading of the page itself.
 */
function* watchHomeBlocks(api: Api) {
  let loading: Task | undefined;
  let isPageLoading = false;
  while (true) {
    const request = yield* take<HomeBlocksRequest>(categoryActions.homeBlocksRequest.type);
    if (loading?.isRunning()) {
      if (isPageLoading && (request.isCheckOrderReadyWidget || request.isInBackground)) {
        continue;
      }
      yield* cancel(loading);
    }
    isPageLoading = !request.isCheckOrderReadyWidget;
    loading = yield* fork(runSafely<HomeBlocksRequest>, loadHomeBlocks, api, request);
  }
}

/** The page is everybody's: a sign-out leaves it alone. */
export const homeBlockBindings = [watcher([categoryActions.homeBlocksRequest], watchHomeBlocks)];
