import type {ProfileBlock} from 'App/api/records/user';
import {useCompanySberSignIn} from 'App/components/payment/useSberSignIn';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {useWaitForParts} from 'App/helpers/hooks/useWaitForParts';
import {catalogActions} from 'App/store/catalog';
import {toQueryKey} from 'App/store/pagedList';
import {selectBuyerKeyParts, selectUser, selectUserID, userActions} from 'App/store/user';
import {selectOrdersForPayment} from 'App/store/user/profilePage';
import {useEffect, useEffectEvent, useRef} from 'react';

/** Calls `run` when the user returns to the screen, or to the app while the screen is focused. */
const useWhenBack = (run: () => void) => {
  const isFocused = useIsScreenFocused();
  const wasLeft = useRef(false);
  const runAgain = useEffectEvent(run);
  useEffect(() => {
    if (isFocused && wasLeft.current) {
      runAgain();
    }
    wasLeft.current = !isFocused;
  }, [isFocused]);
  useOnForeground(() => {
    if (isFocused) {
      run();
    }
  });
};

const isReviewBlock = ({component}: ProfileBlock) => component === 'GoodsReviews';
const isCounterpartyBlock = ({component}: ProfileBlock) => component === 'CounterpartyBlock';

/**
 * Loads the items that the user can rate, for the block `GoodsReviews`. Returns whether they are
 * loaded.
 */
const useLoadItemsToRate = (userId?: number) => {
  const dispatch = useAppDispatch();
  const areItemsLoaded = useAppSelector(({catalog}) => !!catalog.itemsForWidgetEvaluation);
  useEffect(() => {
    if (userId) {
      dispatch(catalogActions.itemsForWidgetEvaluationRequest());
    }
  }, [dispatch, userId]);
  return areItemsLoaded;
};

/**
 * Loads the counterparty that the user buys for, because the startup does so only if a user was
 * already signed in. Returns false while `CounterpartyBlock` has to wait for it.
 */
const useActiveCounterparty = (blocks: readonly ProfileBlock[]) => {
  const dispatch = useAppDispatch();
  const isNeeded = blocks.some(isCounterpartyBlock);
  const isLoaded = useAppSelector(({user}) => !isNeeded || !!user.allCounterpartiesList);
  useEffect(() => {
    if (!isLoaded) {
      dispatch(userActions.getActiveCounterpartyRequest());
    }
  }, [dispatch, isLoaded]);
  return isLoaded;
};

/**
 * Loads the extra data that some blocks need. The page waits for it, because a block that renders
 * late would shift the others. `blocksInTime` is empty until the page renders. It doesn't contain
 * `GoodsReviews` and `CounterpartyBlock` if their data takes too long.
 */
const useBlocksInTime = (blocks: readonly ProfileBlock[], userId?: number) => {
  const areItemsLoaded = useLoadItemsToRate(userId);
  const isCounterpartyLoaded = useActiveCounterparty(blocks);
  // The credit block contains a link that signs a company in to its bank. Wait for that link, too.
  const {isKnown: isSignInLoaded} = useCompanySberSignIn();
  const hasCredit = blocks.some(({items}) =>
    items?.some(({component}) => component === 'SberCredit'),
  );
  const [isRendered, areItemsInTime, isCounterpartyInTime] = useWaitForParts(
    blocks.length > 0,
    !blocks.some(isReviewBlock) || areItemsLoaded,
    isCounterpartyLoaded,
    !hasCredit || isSignInLoaded,
  );
  const isInTime = (block: ProfileBlock) => {
    if (isReviewBlock(block)) {
      return areItemsInTime;
    }
    return isCounterpartyBlock(block) ? isCounterpartyInTime : true;
  };
  const blocksInTime: readonly ProfileBlock[] = isRendered
    ? blocks.filter(isInTime)
    : Constants.array;
  return {isRendered, blocksInTime};
};

/**
 * Loads the blocks of the profile page. Reloads them when the user's name, their company or the day
 * changes. The old blocks stay until the new ones arrive, except after signing in or out.
 */
export const useProfilePage = () => {
  const {dispatch, getState} = useAppStore();
  const blocks = useAppSelector(({user}) => user.profileData);
  const query = useAppSelector(({user}) => user.fetchingProfileData);
  const isSigningOut = useAppSelector(({user}) => user.fetchingLogout);
  const userId = useAppSelector(selectUserID);
  const isSignedIn = userId !== undefined;
  const buyerKey = useAppSelector(selectBuyerKeyParts);
  const name = useAppSelector(state => selectUser(state)?.name);

  const queryKey = toQueryKey({...buyerKey, name});
  const load = () => dispatch(userActions.profileDataRequest(queryKey));
  // Wait until the user has loaded. Otherwise the guest's page would load first and be replaced
  // right away.
  const isUserLoading = useAppSelector(({user}) => user.fetching);
  const {isLoading, hasFailed} = useQuery(query, queryKey, load, !isSigningOut && !isUserLoading);
  const {isRendered, blocksInTime} = useBlocksInTime(blocks, userId);
  useWhenBack(() => {
    // Reload if an order was unpaid, because the user may have paid it in the meantime.
    if (selectOrdersForPayment(getState())) {
      load();
    }
  });
  // If there are no blocks yet, `RetryButton` retries automatically.
  useRetryWhenOnline(hasFailed && blocks.length ? load : undefined);

  const refresh = () => {
    if (isSignedIn) {
      dispatch(userActions.userRequest({shouldUpdateCity: true, forceUpdate: true}));
      dispatch(catalogActions.itemsForWidgetEvaluationRequest());
    }
    load();
  };
  const isWaitingForParts = blocks.length > 0 && !isRendered;
  const isLoadingBlocks = !hasFailed && (isLoading || query.loadedKey === undefined);
  return {
    blocks: blocksInTime,
    isSignedIn,
    isSigningOut,
    isLoading: isWaitingForParts || isLoadingBlocks,
    refresh,
  };
};
