import type {BlockRecord} from 'App/api/records/block';
import type {ServerTextStyle} from 'App/helpers/block/serverStyles';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {toRecord, toText} from 'App/helpers/server/answers';
import {hasFailedFor} from 'App/store/answer';
import {type BlockPage, blockPageActions, selectBlockPage} from 'App/store/blockPages';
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
  const answer = useAppSelector(state => selectBlockPage(state, page));
  const userId = useAppSelector(selectUserID);
  const question = JSON.stringify([page, screenKey, userId, reason]);
  const load = () => dispatch(blockPageActions.blockPageRequest(page, question));
  useInStep(answer, question, load);

  const blocks = answer.data;
  const title = toRecord(blocks?.find(isTitle)?.props);
  return {
    blocks,
    hasFailed: hasFailedFor(answer, question),
    /** What the server has said to a failure. */
    message: answer.message,
    load,
    title: toText(title.title),
    subtitle: toText(title.subtitle),
    subtitleStyle: title.subtitleStyle as ServerTextStyle | undefined,
  };
};

export type BlockPageData = ReturnType<typeof useBlockPage>;
