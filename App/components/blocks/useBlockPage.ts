import type {BlockRecord} from 'App/api/records/block';
import type {ServerTextStyle} from 'App/helpers/block/serverStyles';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {toRecord, toText} from 'App/helpers/server/coerce';
import {type BlockPage, blockPageActions, selectBlockPage} from 'App/store/blockPages';
import {hasFailedFor} from 'App/store/query';
import {selectUserID} from 'App/store/user';

/** Names the page in the screen's header. No type of block draws it. */
export const isTitle = ({component}: BlockRecord) => component === 'ScreenTitle';

/**
 * A page that a server composes, and what loads it: whenever a screen with it is opened, for another user,
 * and after a change of the reason.
 */
export const useBlockPage = (page: BlockPage, reason: string | number = '') => {
  const dispatch = useAppDispatch();
  const {listId: screenKey} = usePressOrigin();
  const query = useAppSelector(state => selectBlockPage(state, page));
  const userId = useAppSelector(selectUserID);
  const queryKey = JSON.stringify([page, screenKey, userId, reason]);
  const load = () => dispatch(blockPageActions.blockPageRequest(page, queryKey));
  useQueryLoader(query, queryKey, load);

  const blocks = query.data;
  const title = toRecord(blocks?.find(isTitle)?.props);
  return {
    blocks,
    hasFailed: hasFailedFor(query, queryKey),
    /** What the server has said to a failure. */
    message: query.message,
    load,
    title: toText(title.title),
    subtitle: toText(title.subtitle),
    subtitleStyle: title.subtitleStyle as ServerTextStyle | undefined,
  };
};

export type BlockPageData = ReturnType<typeof useBlockPage>;
