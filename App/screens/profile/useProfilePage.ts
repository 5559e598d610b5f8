import type {ProfileBlock} from 'App/api/records/user';
import {useCompanySberSignIn} from 'App/components/payment/useSberSignIn';
import {Constants} from 'App/config/Constants';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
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
 * Loads the blocks of the profile page, and reloads them when the user changes. The old blocks stay
 * until the new ones arrive.
 */
export const useProfilePage = () => {
  const {dispatch, getState} = useAppStore();
  const blocks = useAppSelector(({user}) => user.profileData);
  const query = useAppSelector(({user}) => user.fetchingProfileData);
  const isLeaving = useAppSelector(({user}) => user.fetchingLogout);
  const userId = useAppSelector(selectUserID);
  const buyerKey = useAppSelector(selectBuyerKeyParts);
  const name = useAppSelector(state => selectUser(state)?.name);

  const queryKey = toQueryKey({...buyerKey, name});
  const load = () => dispatch(userActions.profileDataRequest(queryKey));
  // Wait until the user has loaded. Otherwise the guest's page would load first and be replaced
  // right away.
  const isUserLoading = useAppSelector(({user}) => user.fetching);
  const {isLoading, hasFailed} = useQuery(query, queryKey, load, !isLeaving && !isUserLoading);
  // The block `GoodsReviews` shows the items that the user can rate. Wait for them: a block that
  // renders late would shift the others.
  const areItemsLoaded = useAppSelector(({catalog}) => !!catalog.itemsForWidgetEvaluation);
  useEffect(() => {
    if (userId) {
      dispatch(catalogActions.itemsForWidgetEvaluationRequest());
    }
  }, [dispatch, userId]);
  // `CounterpartyBlock` names the company that the user buys for. The app's start loads that
  // company only for a remembered user, so load it here if it is missing.
  const hasCompany = blocks.some(isCounterpartyBlock);
  const isCompanyLoaded = useAppSelector(({user}) => !hasCompany || !!user.allCounterpartiesList);
  useEffect(() => {
    if (!isCompanyLoaded) {
      dispatch(userActions.getActiveCounterpartyRequest());
    }
  }, [dispatch, isCompanyLoaded]);
  // The credit block contains a link that signs a company in to its bank. If the link loaded late,
  // it would shift the page, too.
  const {isKnown: isSignInLoaded} = useCompanySberSignIn();
  const hasCredit = blocks.some(({items}) =>
    items?.some(({component}) => component === 'SberCredit'),
  );
  const [isRendered, areItemsInTime, isCompanyInTime] = useWaitForParts(
    blocks.length > 0,
    !blocks.some(isReviewBlock) || areItemsLoaded,
    isCompanyLoaded,
    !hasCredit || isSignInLoaded,
  );
  useWhenBack(() => {
    // An order may have been paid in the meantime.
    if (selectOrdersForPayment(getState())) {
      load();
    }
  });
  useRetryWhenOnline(hasFailed && blocks.length ? load : undefined);

  return {
    blocks: isRendered
      ? blocks.filter(
          block =>
            (areItemsInTime || !isReviewBlock(block)) &&
            (isCompanyInTime || !isCounterpartyBlock(block)),
        )
      : (Constants.array as typeof blocks),
    isSignedIn: userId !== undefined,
    isLeaving,
    isLoading:
      (blocks.length > 0 && !isRendered) ||
      (!hasFailed && (isLoading || query.loadedKey === undefined)),
    refresh: () => {
      if (userId !== undefined) {
        dispatch(
          userActions.userRequest({
            shouldUpdateCity: true,
            forceUpdate: true,
          }),
        );
        dispatch(catalogActions.itemsForWidgetEvaluationRequest());
      }
      load();
    },
  };
};
