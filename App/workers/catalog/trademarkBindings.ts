import {trademarkActions} from 'App/store/trademarks';
import {latest, latestPer, lazyWorkers} from 'App/workers/bindings';
import {retryInBackground} from 'App/workers/retryInBackground';

const trademarks = lazyWorkers(() => import('./trademarks'));

/** Not in `cancelOnSignOut`, because brands are the same for all users. */
export const trademarkBindings = [
  // A new search cancels the previous one. In the full list, a reload cancels the loading of later
  // pages.
  latestPer(
    trademarkActions.trademarksRequest,
    ({name}) => !!name,
    trademarks('getTrademarks', ({name}) => trademarkActions.trademarksFailure(name)),
  ),
  latest(
    trademarkActions.ourTrademarksRequest,
    trademarks('getOurTrademarks', trademarkActions.ourTrademarksFailure),
  ),
  latest(
    trademarkActions.trademarksStatsRequest,
    retryInBackground(trademarks('getTrademarksStats')),
  ),
  latestPer(
    trademarkActions.trademarkRequest,
    ({trademarkId}) => trademarkId,
    retryInBackground(trademarks('getTrademark')),
  ),
  latestPer(
    trademarkActions.trademarkPageRequest,
    ({trademarkId}) => trademarkId,
    trademarks('getTrademarkPage', ({trademarkId}) =>
      trademarkActions.trademarkPageFailure(trademarkId),
    ),
  ),
];
