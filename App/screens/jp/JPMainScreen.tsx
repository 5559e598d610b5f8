import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {requireOrganizer} from 'App/components/auth/requireRole';
import {InfoCircle} from 'App/components/icons';
import {usePagedList} from 'App/components/itemList/usePagedList';
import {usePurchase} from 'App/components/jp/usePurchase';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {setSubtitle} from 'App/helpers/text/plurals';
import type {ScreenProps} from 'App/navigation/screen';
import {sortSelector} from 'App/store/catalog/sorts';
import {isPurchaseActive, jpActions} from 'App/store/jp';
import {toQueryKey} from 'App/store/pagedList';
import {stuffActions} from 'App/store/stuff';
import {useEffect} from 'react';
import {OpenPurchaseForm} from './OpenPurchaseForm';
import {RequestList} from './RequestList';

const COUNT_TEXTS = {one: 'заявка', two: 'заявки', five: 'заявок', emptyText: 'Нет заявок'};

/**
 * Loads the requests of one joint purchase. Without its id, the server would return those of all
 * purchases.
 */
const useRequests = (purchaseId?: number) => {
  const dispatch = useAppDispatch();
  const {route} = usePressOrigin();
  const {filter, requests} = useAppSelector(({jp}) => jp);
  const sort =
    useAppSelector(state => sortSelector(state, Constants.sortType.jpOrganizerCabinet)) ||
    undefined;
  const queryKey = toQueryKey({purchaseId, filter, sort});
  const load = (page: number) => {
    if (purchaseId) {
      dispatch(jpActions.getRequestsRequest({queryKey, purchaseId, page, filter, sort}));
    }
  };
  useEffect(
    () => () => {
      dispatch(jpActions.clearRequestsList());
    },
    [dispatch],
  );
  const list = usePagedList(requests, {
    queryKey,
    load,
    isReady: !!purchaseId,
    onNextPage: page => IvuAnalytics.page(page, route),
  });
  return {list, count: requests.meta?.totalCount};
};

/**
 * Page on which an organiser opens a joint purchase and manages the requests of the participants.
 */
const JPMainScreen = ({navigation}: ScreenProps<'JPMain'>) => {
  const dispatch = useAppDispatch();
  const {purchaseId, purchase, hasFailed, load} = usePurchase();
  const isActive = !!purchase && isPurchaseActive(purchase);
  const {list, count} = useRequests(isActive ? purchaseId : undefined);

  useEffect(() => {
    const showInfo = () => dispatch(stuffActions.showSwipeModal('PurchaseInfo'));
    navigation.setParams({data: [{label: 'Информация', Icon: InfoCircle, onPress: showInfo}]});
  }, [navigation, dispatch]);

  /** Returns the number of requests as a text. Undefined until the number is certain. */
  const getSubtitle = () => {
    if (isActive) {
      return list.isLoaded ? setSubtitle(COUNT_TEXTS, count) : undefined;
    }
    // Without an active purchase, there are no requests. This is certain once the purchase is
    // loaded, or if the user has none.
    const isCertain = !!purchase || !purchaseId;
    return isCertain ? setSubtitle(COUNT_TEXTS, 0) : undefined;
  };
  const subtitle = getSubtitle();
  useEffect(() => navigation.setParams({subtitle}), [navigation, subtitle]);

  if (purchaseId && !purchase) {
    return hasFailed ? <RetryButton onPress={load} /> : <Loader />;
  }
  const refresh = () => {
    load();
    list.refresh();
  };
  return purchase && isActive ? (
    <RequestList purchase={purchase} list={{...list, refresh}} />
  ) : (
    <OpenPurchaseForm />
  );
};

export default requireOrganizer(JPMainScreen);
