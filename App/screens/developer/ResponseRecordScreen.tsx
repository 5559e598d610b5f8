import {requireDeveloper} from 'App/components/auth/requireRole';
import {FText} from 'App/components/ui/text/FText';
import {AppConfig} from 'App/config/AppConfig';
import {DebugConfig} from 'App/config/DebugConfig';
import type {ScreenProps} from 'App/navigation/screen';
import {usePageTitle} from 'App/navigation/usePageTitle';
import {RefreshControl} from 'App/platform/scrolling/RefreshControl';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {RecordedRequest} from './RecordedRequest';

const EMPTY = DebugConfig.useFixtures
  ? 'Образец магазина встроен в приложение и никуда не отправляет запросов'
  : 'Запросов пока не было';

/** Log of the latest successful or failed requests. Pull-to-refresh adds the newest ones. */
const ResponseRecordScreen = ({navigation, route}: ScreenProps<'ResponseRecord'>) => {
  const {areFailures} = route.params;
  usePageTitle(navigation, {title: areFailures ? 'Запросы с ошибками' : undefined});
  const styles = useStyles();
  const read = () => [...(areFailures ? AppConfig.errorResponse : AppConfig.successResponse)];
  const [requests, setRequests] = useState(read);
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={styles.content}
      refreshControl={<RefreshControl refreshing={false} onRefresh={() => setRequests(read())} />}
    >
      {requests.length === 0 && <FText style={styles.empty}>{EMPTY}</FText>}
      {requests.map(request => (
        <RecordedRequest key={request.id} request={request} />
      ))}
    </ScrollView>
  );
};

export default requireDeveloper(ResponseRecordScreen);

const useStyles = themed(theme => ({
  page: {backgroundColor: theme.background},
  content: {gap: 12, padding: 16},
  empty: {...Fonts.type.base16, textAlign: 'center', color: theme.textMuted},
}));
