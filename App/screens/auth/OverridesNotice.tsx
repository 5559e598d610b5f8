import {Notice} from 'App/components/ui/text/Notice';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {getResetActions, selectHasOverrides} from 'App/store/overrides';
import {serverUrlSelector} from 'App/store/settings';
import {stuffActions} from 'App/store/stuff';
import {StyleSheet} from 'react-native';

/**
 * Shown on the login page while developer settings are active, with a button that resets them.
 * Without signing in, developers can't reach their menu, and on a test server they may be unable to
 * sign in.
 */
export const OverridesNotice = ({onReset}: {onReset: () => void}) => {
  const dispatch = useAppDispatch();
  const store = useAppStore();
  const hasOverrides = useAppSelector(selectHasOverrides);
  const serverUrl = useAppSelector(serverUrlSelector);
  const reset = () => {
    getResetActions(store.getState()).forEach(dispatch);
    dispatch(stuffActions.getManifestRequest(true));
    onReset();
  };
  return hasOverrides ? (
    <Notice
      title="Включены настройки разработчика"
      text={`Сервер: ${serverUrl}`}
      noticeActionText="Вернуть обычные настройки"
      onPressNoticeAction={reset}
      style={styles.notice}
    />
  ) : null;
};

const styles = StyleSheet.create({notice: {margin: 16}});
