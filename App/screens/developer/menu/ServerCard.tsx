import {crash} from 'App/analytics/logEvent';
import {Row} from 'App/components/ui/layout/Row';
import {Separator} from 'App/components/ui/layout/Separator';
import {Picker, type PickerHandle} from 'App/components/ui/pickers/Picker';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {clearSavedSession} from 'App/helpers/user/savedSession';
import {getInstance} from 'App/navigation/navigationHandle';
import {cookies} from 'App/platform/cookies';
import {developerActions} from 'App/store/developer';
import {
  getABSegmentSelector,
  getVersionSelector,
  serversSelector,
  serverUrlSelector,
  settingsActions,
} from 'App/store/settings';
import {userActions} from 'App/store/user';
import {useEffect, useEffectEvent, useRef} from 'react';
import {MenuCard} from './MenuCard';
import {OverrideRow} from './OverrideRow';

const clearStorage = () => {
  deviceConfig.isForceClearData = true;
  cookies.clear().catch(() => undefined);
  return clearSavedSession();
};

const breakScript = () => {
  throw new Error('A developer has asked for this error');
};

const ServerRow = () => {
  const dispatch = useAppDispatch();
  const picker = useRef<PickerHandle>(null);
  const servers = useAppSelector(serversSelector);
  const serverUrl = useAppSelector(serverUrlSelector);
  const apiUrl = useAppSelector(({developer}) => developer.baseUrl);

  const load = useEffectEvent(() => {
    dispatch(developerActions.baseUrlRequest());
    // A single server is the built-in one. The others haven't been loaded yet.
    if (servers.length === 1) {
      dispatch(settingsActions.serversRequest());
    }
  });
  useEffect(() => load(), []);

  const choose = (url: string) => {
    const services = servers.find(server => server.url === url)?.environments;
    dispatch(
      settingsActions.setTestServer(url, services?.length ? services : Constants.serviceList),
    );
  };
  return (
    <>
      <Row title="Выбрать сервер API" description={apiUrl} onPress={() => picker.current?.show()} />
      <Picker
        ref={picker}
        title="Выбор сервера API"
        items={servers.map(({name, url}) => ({label: name, option: url}))}
        selectedOption={serverUrl}
        onSubmit={choose}
        isDarkMode={false}
      />
    </>
  );
};

/** Returns a function that opens the back office, where the developer signs in as another user. */
const useSignInAsOther = () => {
  const dispatch = useAppDispatch();
  const serverUrl = useAppSelector(serverUrlSelector);
  const signIn = async (address: string) => {
    // `interceptUrl` also matches addresses that only contain the URL, for example as a parameter.
    // Ignore them.
    if (!address.startsWith(AppConfig.loginByHashUrl)) {
      return;
    }
    getInstance()?.navigate('Catalog');
    if (deviceConfig.isIOS) {
      // Remove the session of the previous user.
      const names = [AppConfig.idenitityCookie, '_identity'];
      await Promise.allSettled(names.map(name => cookies.remove(serverUrl, name)));
    }
    dispatch(userActions.loginByUrl(address));
  };
  return () =>
    getInstance()?.push('Info', {
      title: 'Авторизоваться за юзера',
      url: Constants.backendUrl,
      method: 'GET',
      interceptUrl: AppConfig.loginByHashUrl,
      onUrlIntercepted: signIn,
    });
};

/** Selects the server, the user and the app version, and causes errors for the crash reports. */
export const ServerCard = () => {
  const dispatch = useAppDispatch();
  const segment = useAppSelector(getABSegmentSelector);
  const version = useAppSelector(getVersionSelector);
  const signInAsOther = useSignInAsOther();
  return (
    <MenuCard>
      <ServerRow />
      <OverrideRow
        title="Укажите AB segment"
        description="Введённый сегмент будет добавлен ко всем запросам"
        isOn={segment.enabled}
        text={segment.value ?? ''}
        needsText
        onChange={(enabled, text) =>
          // The app also uses `value` while the setting is off, so don't replace it with the typed
          // text then.
          dispatch(settingsActions.setABSegment({enabled, value: enabled ? text : segment.value}))
        }
      />
      <Separator />
      <Row
        title="Полная очистка хранилища данных"
        description="Удаление данных юзера, куки. Через 5 секунд перезапустить приложение."
        onPress={clearStorage}
      />
      <Row
        title="Вызвать ошибку в коде приложения"
        description="Ошибка будет зафиксирована в Firebase Crashlytics или в Huawei Crash"
        onPress={breakScript}
      />
      <Row
        title="Вызвать ошибку через Firebase"
        description="Ошибка будет зафиксирована в Firebase Crashlytics"
        onPress={crash}
      />
      <Row
        title="Авторизоваться за юзера"
        description="Работает только во внутренней сети. Откроется сайт с возможностью найти юзера и авторизации за него в приложении"
        onPress={signInAsOther}
      />
      <OverrideRow
        title="Укажите версию приложения"
        placeholder="100.0.0"
        isOn={version.isEnabled}
        text={version.value}
        savesOnLeaving
        onChange={(isOn, text) => dispatch(settingsActions.setVersion(isOn, text))}
      />
    </MenuCard>
  );
};
