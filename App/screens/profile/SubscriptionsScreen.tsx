import {Subscriptions} from 'App/components/profile/Subscriptions';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {Loader} from 'App/components/ui/loading/Loader';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {RefreshControl} from 'App/platform/scrolling/RefreshControl';
import {notificationsActions} from 'App/store/notifications';
import {toQueryKey} from 'App/store/pagedList';
import {stuffActions} from 'App/store/stuff';
import {selectUserID} from 'App/store/user';
import {useEffect} from 'react';
import {StyleSheet} from 'react-native';

/** Lets the user choose which messages the marketplace sends them. */
const SubscriptionsScreen = () => {
  const dispatch = useAppDispatch();
  const {listId: screenKey} = usePressOrigin();
  const userId = useAppSelector(selectUserID);
  // With the screen's key, every newly opened screen reloads the subscriptions.
  const queryKey = toQueryKey({userId, screenKey});
  const load = () => dispatch(notificationsActions.subscriptionsRequest(queryKey));
  const {data, hasFailed} = useQuery(
    useAppSelector(({notifications}) => notifications),
    queryKey,
    load,
    !!userId,
  );
  // If there is no data yet, `RetryButton` retries automatically.
  useRetryWhenOnline(hasFailed && data ? load : undefined);
  useEffect(() => {
    dispatch(stuffActions.checkPushPermission());
  }, [dispatch]);

  if (!userId) {
    return <RetryButton needLogin />;
  }
  if (!data) {
    return hasFailed ? <RetryButton onPress={load} /> : <Loader style={styles.loader} />;
  }
  return (
    <ScrollPage
      contentContainerStyle={styles.content}
      refreshControl={<RefreshControl refreshing={false} onRefresh={load} />}
      testID="subscriptionsScreen"
    >
      <Subscriptions subscriptions={data} />
    </ScrollPage>
  );
};

export default SubscriptionsScreen;

const styles = StyleSheet.create({loader: {flex: 1}, content: {paddingBottom: 24}});
