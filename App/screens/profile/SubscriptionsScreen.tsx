import {Subscriptions} from 'App/components/profile/Subscriptions';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {Loader} from 'App/components/ui/loading/Loader';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {RefreshControl} from 'App/platform/scrolling/RefreshControl';
import {notificationsActions} from 'App/store/notifications';
import {hasFailedFor} from 'App/store/query';
import {stuffActions} from 'App/store/stuff';
import {selectUserID} from 'App/store/user';
import {useEffect} from 'react';
import {StyleSheet} from 'react-native';

/** Which mailings the user gets. */
const SubscriptionsScreen = () => {
  const dispatch = useAppDispatch();
  const {listId: screenKey} = usePressOrigin();
  const userId = useAppSelector(selectUserID);
  const answer = useAppSelector(({notifications}) => notifications);
  const {data} = answer;

  const queryKey = JSON.stringify([userId, screenKey]);
  const load = () => dispatch(notificationsActions.subscriptionsRequest(queryKey));
  useQueryLoader(answer, queryKey, load, !!userId);
  const hasFailed = hasFailedFor(answer, queryKey);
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
