import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {MindboxSubscription} from 'App/api/records/promotion';
import {BooleanRow} from 'App/components/ui/buttons/BooleanRow';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {notificationsActions, selectIsSubscribed} from 'App/store/notifications';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

type SubscriptionProps = {
  item: MindboxSubscription;
  /** Without the permission, the switch is off and disabled: no notifications can arrive. */
  hasPushPermission: boolean;
};

export const Subscription = ({item, hasPushPermission}: SubscriptionProps) => {
  const {category, mindbox_id, transport} = item;
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const isSubscribed = useAppSelector(state => selectIsSubscribed(state, item));

  const change = (isOn: boolean) => {
    const state = isOn ? 'switch_on' : 'switch_off';
    IvuAnalytics.notificationSettings(state, mindbox_id, transport?.id ?? '');
    dispatch(notificationsActions.subscriptionsChangeRequest({...item, is_active: isOn}));
  };

  return (
    <View style={styles.entry}>
      <FText style={styles.category}>{category}</FText>
      <Separator />
      {transport && (
        <>
          <BooleanRow
            title={transport.name ?? ''}
            isChecked={hasPushPermission && isSubscribed}
            disabled={!hasPushPermission}
            onCheckedChange={change}
            accessibilityLabel={`${category}. ${transport.name}`}
            testID={`booleanRow-${mindbox_id}`}
          />
          <Separator />
        </>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  entry: {paddingHorizontal: LAYOUT_INDENT},
  category: {...Fonts.type.base14, marginTop: 24, marginBottom: 8, color: theme.textMuted},
}));
