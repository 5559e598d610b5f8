import type {Api} from 'App/api/Api';
import type {HomeBlock} from 'App/api/records/banner';
import {toRecords, withoutNulls} from 'App/helpers/server/coerce';
import {categoryActions, ORDERS_BLOCK, OrderReadyWidgetSelector} from 'App/store/category';
import type {RootState} from 'App/store/rootReducer';
import {isSignOut} from 'App/store/signOut';
import {runSafely, watcher} from 'App/workers/bindings';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import type {Task} from 'redux-saga';
import {call, cancel, fork, put, race, type SagaGenerator, select, take} from 'typed-redux-saga';

type Category = typeof categoryActions;
type HomeBlocksRequest = ReturnType<Category['homeBlocksRequest']>;

const hasHomeBlocks = ({category}: RootState) => !!category.homeBlocks.items?.length;

/**
 * Whether the user's orders are below the first page. The check for new orders loads only the first
 * page, so it can't find them.
 */
const areOrdersFurtherDown = ({category}: RootState) => {
  const {items = [], meta} = category.homeBlocks;
  return items.findIndex(({type}) => type === ORDERS_BLOCK) >= (meta?.perPage ?? items.length);
};

const hasOrders = (orders: unknown) => Object.keys(orders ?? {}).length > 0;

function* readBlocks(api: Api, row?: number) {
  const {ok, data} = yield* call(api.getHomeBlocks, row);
  return ok ? (toRecords(withoutNulls(data ?? [])) as HomeBlock[] | undefined) : undefined;
}

function* compareOrders(blocks: HomeBlock[]): SagaGenerator<'unchanged' | 'changed' | 'removed'> {
  const newBlock = blocks.find(({type}) => type === ORDERS_BLOCK);
  const currentOrders = yield* select(OrderReadyWidgetSelector);
  if (hasOrders(newBlock?.data)) {
    return isEqual(newBlock?.data, currentOrders) ? 'unchanged' : 'changed';
  }
  if (!blocks.length || !hasOrders(currentOrders)) {
    return 'unchanged';
  }
  const areOrdersBelow = !newBlock && (yield* select(areOrdersFurtherDown));
  return areOrdersBelow ? 'unchanged' : 'removed';
}

/**
 * Loads the blocks of the home page. With `isCheckOrderReadyWidget`, only checks for new orders: if
 * they haven't changed, the page stays as it is.
 */
function* getHomeBlocks(api: Api, {row_num, reset, isCheckOrderReadyWidget}: HomeBlocksRequest) {
  const blocks = yield* readBlocks(api, row_num);
  if (!blocks) {
    yield* put(categoryActions.homeBlocksFailure());
    return;
  }
  if (isCheckOrderReadyWidget && (yield* select(hasHomeBlocks))) {
    const orders = yield* compareOrders(blocks);
    if (orders === 'unchanged') {
      return;
    }
    if (orders === 'removed') {
      yield* put(categoryActions.removeHomeOrders());
      return;
    }
  }
  yield* put(categoryActions.homeBlocksSuccess(blocks, reset));
}

/**
 * Loads the blocks, and loads them again if the user signs out in the meantime, because they
 * contain the user's orders.
 */
function* loadHomeBlocks(api: Api, request: HomeBlocksRequest) {
  let mustLoad = true;
  while (mustLoad) {
    const {signOut} = yield* race({
      blocks: call(getHomeBlocks, api, request),
      signOut: take(isSignOut),
    });
    mustLoad = !!signOut;
  }
}

/**
 * Runs the requests for the home page. A new request cancels the previous one, because an order may
 * have been paid since. But while the page itself loads, automatic requests are ignored.
 */
function* watchHomeBlocks(api: Api) {
  let loading: Task | undefined;
  let isPageLoading = false;
  while (true) {
    const request = yield* take<HomeBlocksRequest>(categoryActions.homeBlocksRequest.type);
    const isAutomatic = request.isCheckOrderReadyWidget || request.isInBackground;
    if (isAutomatic && isPageLoading && loading?.isRunning()) {
      continue;
    }
    if (loading) {
      yield* cancel(loading);
    }
    isPageLoading = !request.isCheckOrderReadyWidget;
    loading = yield* fork(runSafely<HomeBlocksRequest>, loadHomeBlocks, api, request);
  }
}

/** Not in `cancelOnSignOut`, because guests see this page, too. */
export const homeBlockBindings = [watcher([categoryActions.homeBlocksRequest], watchHomeBlocks)];
