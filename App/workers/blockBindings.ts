import {blockActions} from 'App/store/block';
import {blockPageActions} from 'App/store/blockPages';
import {latestPer, loaded, ofUser} from './bindings';

const blocks = loaded(() => import('./blocks'));

export const blockBindings = [
  ofUser(
    latestPer(blockActions.blockListRequest, ({key}) => key, blocks('getBlockList')),
    latestPer(
      blockPageActions.blockPageRequest,
      ({page}) => JSON.stringify(page),
      blocks('getBlockPage'),
    ),
  ),
];
