import {requireDeveloper} from 'App/components/auth/requireRole';
import {Row} from 'App/components/ui/layout/Row';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {cookies} from 'App/platform/cookies';
import {KeyboardScrollView} from 'App/platform/keyboard';
import {serverUrlSelector} from 'App/store/settings';
import {getMindboxUUID} from 'App/store/stuff';
import {ivuUidSelector} from 'App/store/user';
import {themed} from 'App/theme/themed';
import {useEffect, useState} from 'react';
import {Platform} from 'react-native';
import {AppStoreCard} from './menu/AppStoreCard';
import {MenuCard} from './menu/MenuCard';
import {PagesCard} from './menu/PagesCard';
import {RequestCard} from './menu/RequestCard';
import {ServerCard} from './menu/ServerCard';
import {useCopy} from './menu/useCopy';

const decode = (text: string) => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
};

const formatCookies = (found: Awaited<ReturnType<typeof cookies.get>>) =>
  Object.values(found)
    .map(({name, value}) => `— ${name}: ${decode(value)}`)
    .join('\n\n');

const CookiesRow = () => {
  const serverUrl = useAppSelector(serverUrlSelector);
  const [list, setList] = useState('');
  useEffect(() => {
    cookies
      .get(serverUrl)
      .then(found => setList(formatCookies(found)))
      .catch(() => undefined);
  }, [serverUrl]);
  return (
    <Row
      title="Значения кук"
      description={Platform.OS === 'web' ? 'Видны только на телефоне' : list}
    />
  );
};

const LogCard = () => (
  <MenuCard>
    <Row
      title="Успешные запросы"
      description="50 последних успешных запроса"
      onPress={() => getInstance()?.push('ResponseRecord')}
    />
    <Row
      title="Ошибки"
      description="50 последних запросов с ошибкой"
      onPress={() => getInstance()?.push('ResponseRecord', {areFailures: true})}
    />
  </MenuCard>
);

const IdsCard = () => {
  const copy = useCopy();
  const ivuUid = String(useAppSelector(ivuUidSelector) ?? '');
  const mindboxUUID = useAppSelector(getMindboxUUID);
  return (
    <MenuCard>
      <Row title="Скопировать ivuUid" description={ivuUid} onPress={() => copy(ivuUid)} />
      <Row title="Mindbox UUID" description={mindboxUUID} onPress={() => copy(mindboxUUID)} />
    </MenuCard>
  );
};

const DeveloperMenuScreen = ({navigation}: ScreenProps<'DeveloperMenu'>) => {
  const styles = useStyles();
  useEffect(() => {
    navigation.setParams({subtitle: `билд: ${deviceConfig.buildNumber}`});
  }, [navigation]);
  return (
    <KeyboardScrollView
      style={styles.page}
      contentContainerStyle={styles.content}
      testID="developerMenuList"
    >
      <ServerCard />
      <LogCard />
      <IdsCard />
      <PagesCard />
      <RequestCard />
      <AppStoreCard />
      <MenuCard>
        <CookiesRow />
      </MenuCard>
    </KeyboardScrollView>
  );
};

export default requireDeveloper(DeveloperMenuScreen);

const useStyles = themed(theme => ({
  page: {backgroundColor: theme.backgroundSecondary},
  content: {gap: 12, padding: 12},
}));
