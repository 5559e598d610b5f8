import {trademarkActions} from 'App/store/trademarks';
import {latest, latestPer, lazyWorkers} from 'App/workers/bindings';
import {retryInBackground} from 'App/workers/retryInBackground';

const trademarks = lazyWorkers(() => import('./trademarks'));

/** Trademarks are everybody's: a sign-out leaves them alone. */
export const trademarkBindings = [
  // What is typed last is what is looked for, and a first page ends the later ones of the list before.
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
