import {Notice} from 'App/components/ui/text/Notice';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {getResetActions, selectHasOverrides} from 'App/store/overrides';
import {serverUrlSelector} from 'App/store/settings';
import {stuffActions} from 'App/store/stuff';
import {StyleSheet} from 'react-native';

/**
 * A developer who has signed out can't reach his menu, and on another server perhaps not sign in either:
 * what he has changed can be taken back here.
 */
export const OverridesNotice = ({onTakenBack}: {onTakenBack: () => void}) => {
  const dispatch = useAppDispatch();
  const store = useAppStore();
  const hasOverrides = useAppSelector(selectHasOverrides);
  const serverUrl = useAppSelector(serverUrlSelector);
  const takeBack = () => {
    getResetActions(store.getState()).forEach(dispatch);
    dispatch(stuffActions.getManifestRequest(true));
    onTakenBack();
  };
  return hasOverrides ? (
    <Notice
      title="Включены настройки разработчика"
      text={`Сервер: ${serverUrl}`}
      noticeActionText="Вернуть обычные настройки"
      onPressNoticeAction={takeBack}
      style={styles.notice}
    />
  ) : null;
};

const styles = StyleSheet.create({notice: {margin: 16}});
