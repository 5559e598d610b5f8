import type {BlockRecord} from 'App/api/records/block';
import type {ServerTextStyle} from 'App/helpers/block/serverStyles';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useWhenInSight} from 'App/helpers/hooks/useWhenInSight';
import {toRecord, toText} from 'App/helpers/server/answers';
import {type BlockPage, blockPageActions, selectBlockPage} from 'App/store/blockPages';
import {selectUserID} from 'App/store/user';

/** Names the page in the screen's header. No type of block draws it. */
export const isTitle = ({component}: BlockRecord) => component === 'ScreenTitle';

/**
 * A page that a server composes, and what loads it: at the start, for another user, and after a change of
 * the reason, as soon as it is in sight.
 */
export const useBlockPage = (page: BlockPage, reason: string | number = '') => {
  const dispatch = useAppDispatch();
  const {blocks, isLoading, hasFailed, message} =
    useAppSelector(state => selectBlockPage(state, page)) ?? {};
  const userId = useAppSelector(selectUserID);
  const load = () => dispatch(blockPageActions.blockPageRequest(page));
  useWhenInSight(load, `${JSON.stringify(page)} ${userId} ${reason}`);

  const title = toRecord(blocks?.find(isTitle)?.props);
  return {
    blocks,
    isLoading: !!isLoading,
    hasFailed: !!hasFailed,
    /** What the server has said to a failure. */
    message,
    load,
    title: toText(title.title),
    subtitle: toText(title.subtitle),
    subtitleStyle: title.subtitleStyle as ServerTextStyle | undefined,
  };
};

export type BlockPageData = ReturnType<typeof useBlockPage>;
