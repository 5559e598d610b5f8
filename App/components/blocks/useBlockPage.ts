import type {BlockRecord} from 'App/api/records/block';
import type {ServerTextStyle} from 'App/helpers/block/serverStyles';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {toRecord, toText} from 'App/helpers/server/coerce';
import {type BlockPage, blockPageActions, selectBlockPage} from 'App/store/blockPages';
import {toQueryKey} from 'App/store/pagedList';
import {selectUserID} from 'App/store/user';

/** Whether the block contains the title for the screen's header. It isn't rendered on the page. */
export const isTitle = ({component}: BlockRecord) => component === 'ScreenTitle';

/** Loads a server-driven page. Reloads it for another user and when `revision` changes. */
export const useBlockPage = (page: BlockPage, revision: string | number = '') => {
  const dispatch = useAppDispatch();
  const {listId: screenKey} = usePressOrigin();
  const query = useAppSelector(state => selectBlockPage(state, page));
  const userId = useAppSelector(selectUserID);
  // With the screen's key, every newly opened screen reloads the page.
  const queryKey = toQueryKey({page, screenKey, userId, revision});
  const load = () => dispatch(blockPageActions.blockPageRequest(page, queryKey));
  const {data: blocks, hasFailed} = useQuery(query, queryKey, load);
  const title = toRecord(blocks?.find(isTitle)?.props);
  return {
    blocks,
    hasFailed,
    /** The server's explanation of a failure. */
    message: query.message,
    load,
    title: toText(title.title),
    subtitle: toText(title.subtitle),
    subtitleStyle: title.subtitleStyle as ServerTextStyle | undefined,
  };
};

export type BlockPageData = ReturnType<typeof useBlockPage>;
