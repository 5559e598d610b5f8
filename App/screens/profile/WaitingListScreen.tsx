import type {BlockRecord} from 'App/api/records/block';
import {BlockPage} from 'App/components/blocks/BlockPage';
import {useBlockPage} from 'App/components/blocks/useBlockPage';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {changeSubtitleBlocks} from 'App/helpers/text/plurals';
import type {ScreenProps} from 'App/navigation/screen';
import {usePageTitle} from 'App/navigation/usePageTitle';
import {getListKey} from 'App/store/block';
import {selectSortName} from 'App/store/catalog/sorts';
import {selectWaitingListRevision} from 'App/store/catalog/waitingList';
import {selectUser} from 'App/store/user';
import {useEffect, useState} from 'react';

const {listKey, sortType} = Constants;

/**
 * Returns how many rows were deleted since the page loaded. The page's subtitle still counts them.
 */
const useDeletedCount = (totalDeleted: number, blocks?: BlockRecord[]) => {
  const [atLoad, setAtLoad] = useState({totalDeleted, blocks});
  if (atLoad.blocks !== blocks) {
    setAtLoad({totalDeleted, blocks});
  }
  return totalDeleted - atLoad.totalDeleted;
};

/**
 * Server-driven list. Its subtitle shows the number of items, without those deleted since the page
 * loaded.
 */
const WaitingList = ({navigation, route}: ScreenProps<'WaitingList'>) => {
  const sort = useAppSelector(state => selectSortName(state, sortType.itemWaitingList));
  const key = getListKey(listKey.waitingList, route.key);
  /** Includes rows that were deleted before the page was last reloaded. */
  const totalDeleted = useAppSelector(({block}) => block.deletedIndexes[key]?.size ?? 0);
  const revision = useAppSelector(selectWaitingListRevision);
  const page = useBlockPage({name: 'WaitingList', sort}, revision);
  const deletedCount = useDeletedCount(totalDeleted, page.blocks);
  const subtitle = changeSubtitleBlocks(page.subtitle, deletedCount) ?? '';
  usePageTitle(navigation, {...page, subtitle});

  const getHostProps = ({component}: BlockRecord) =>
    component === 'List' ? {revision} : undefined;
  return <BlockPage page={page} getHostProps={getHostProps} testID="waitingList" />;
};

/** Items that the user wants to buy once they are available again. */
const WaitingListScreen = (props: ScreenProps<'WaitingList'>) => {
  const {navigation} = props;
  const isSignedIn = !!useAppSelector(selectUser);
  useEffect(() => {
    if (!isSignedIn) {
      // The header still contains the number of items of the previous user.
      navigation.setParams({subtitle: undefined});
    }
  }, [isSignedIn, navigation]);
  return isSignedIn ? <WaitingList {...props} /> : <RetryButton needLogin />;
};

export default WaitingListScreen;
