import type {MindboxSubscription} from 'App/api/records/promotion';
import {InfoCircle} from 'App/components/icons';
import {Notice} from 'App/components/ui/text/Notice';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import {pushPermissionSelector} from 'App/store/user';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {useTheme} from 'App/theme/theme';
import {Platform, StyleSheet} from 'react-native';
import {Subscription} from './Subscription';

const FORBIDDEN =
  'Вы запретили допуск Push‑уведомлений от\u00a0Тавимарт на\u00a0своём устройстве. Чтобы включить уведомления, перейдите в\u00a0системные настройки.';

const isBrowser = Platform.OS === 'web';

export const Subscriptions = ({subscriptions}: {subscriptions: MindboxSubscription[]}) => {
  const dispatch = useAppDispatch();
  const theme = useTheme();
  // Browsers get no push notifications. Their switches work without the permission, because these
  // settings also apply to the user's phone.
  const hasPushPermission = !!useAppSelector(pushPermissionSelector) || isBrowser;
  const notice = {
    svg: <InfoCircle isSmall color={theme.text} />,
    withoutTouchableSvg: true,
    style: styles.notice,
  };
  return (
    <>
      {isBrowser && (
        <Notice
          {...notice}
          text={'Push‑уведомления приходят в\u00a0приложение на\u00a0вашем телефоне.'}
        />
      )}
      {!hasPushPermission && (
        <Notice
          {...notice}
          text={FORBIDDEN}
          noticeActionText="Перейти"
          onPressNoticeAction={() =>
            dispatch(stuffActions.handlerAction('openPermissionSettings', {isProfile: true}))
          }
        />
      )}
      {subscriptions.map(item => (
        <Subscription
          key={`${item.mindbox_id} ${item.transport?.id}`}
          item={item}
          hasPushPermission={hasPushPermission}
        />
      ))}
    </>
  );
};

const styles = StyleSheet.create({
  notice: {marginTop: 16, marginBottom: 0, marginHorizontal: LAYOUT_INDENT},
});
