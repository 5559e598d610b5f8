import type {ProfileBlock} from 'App/api/records/user';
import {useCompanySberSignIn} from 'App/components/payment/useSberSignIn';
import {Constants} from 'App/config/Constants';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {useWaitForParts} from 'App/helpers/hooks/useWaitForParts';
import {catalogActions} from 'App/store/catalog';
import {hasFailedFor} from 'App/store/query';
import {selectBuyerKeyParts, selectUser, selectUserID, userActions} from 'App/store/user';
import {selectOrdersForPayment} from 'App/store/user/profilePage';
import {useEffect, useEffectEvent, useRef} from 'react';

/** Runs whenever the screen is back in sight, also with the whole app. */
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

const isOfGoods = ({component}: ProfileBlock) => component === 'GoodsReviews';
const isOfCompany = ({component}: ProfileBlock) => component === 'CounterpartyBlock';

/** The blocks of the profile, in step with the user. Those of last time stay until they come anew. */
export const useProfilePage = () => {
  const {dispatch, getState} = useAppStore();
  const blocks = useAppSelector(({user}) => user.profileData);
  const progress = useAppSelector(({user}) => user.fetchingProfileData);
  const isLeaving = useAppSelector(({user}) => user.fetchingLogout);
  const userId = useAppSelector(selectUserID);
  const buyerKey = useAppSelector(selectBuyerKeyParts);
  const name = useAppSelector(state => selectUser(state)?.name);

  const queryKey = JSON.stringify([buyerKey, name]);
  const load = () => dispatch(userActions.profileDataRequest(queryKey));
  // A guest's page would come first, and then make room for what is the user's own.
  const isUserAwaited = useAppSelector(({user}) => user.fetching);
  useQueryLoader(progress, queryKey, load, !isLeaving && !isUserAwaited);
  // One of the blocks is made of them, and would push the others away if it came after them.
  const areGoodsKnown = useAppSelector(({catalog}) => !!catalog.itemsForWidgetEvaluation);
  useEffect(() => {
    if (userId) {
      dispatch(catalogActions.itemsForWidgetEvaluationRequest());
    }
  }, [dispatch, userId]);
  // Another names whom he buys for. The start asks only for a user whom it remembers.
  const hasCompany = blocks.some(isOfCompany);
  const isCompanyKnown = useAppSelector(({user}) => !hasCompany || !!user.allCounterpartiesList);
  useEffect(() => {
    if (!isCompanyKnown) {
      dispatch(userActions.getActiveCounterpartyRequest());
    }
  }, [dispatch, isCompanyKnown]);
  // So would a company's way into its bank, which its credit shows.
  const {isKnown: isSignInKnown} = useCompanySberSignIn();
  const hasCredit = blocks.some(({items}) =>
    items?.some(({component}) => component === 'SberCredit'),
  );
  const [isWhole, areGoodsInTime, isCompanyInTime] = useWaitForParts(
    blocks.length > 0,
    !blocks.some(isOfGoods) || areGoodsKnown,
    isCompanyKnown,
    !hasCredit || isSignInKnown,
  );
  useWhenBack(() => {
    // It may have been paid meanwhile.
    if (selectOrdersForPayment(getState())) {
      load();
    }
  });
  const hasFailed = hasFailedFor(progress, queryKey);
  useRetryWhenOnline(hasFailed && blocks.length ? load : undefined);

  return {
    blocks: isWhole
      ? blocks.filter(
          block =>
            (areGoodsInTime || !isOfGoods(block)) && (isCompanyInTime || !isOfCompany(block)),
        )
      : (Constants.array as typeof blocks),
    isSignedIn: userId !== undefined,
    isLeaving,
    isLoading:
      (blocks.length > 0 && !isWhole) ||
      (!hasFailed && (progress.loadedKey === undefined || !!progress.pendingKey)),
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
