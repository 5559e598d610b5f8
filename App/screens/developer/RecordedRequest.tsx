import {ArrowTickDown} from 'App/components/icons';
import {Copy} from 'App/components/icons/actions';
import {FText} from 'App/components/ui/text/FText';
import type {RecordedResponse} from 'App/config/AppConfig';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {useCopy} from './menu/useCopy';
import {getFields, getRequestText} from './requestText';

type Styles = ReturnType<typeof useStyles>;

const Line = ({title, value, styles}: {title: string; value?: string; styles: Styles}) => (
  <FText style={styles.text}>
    <FText style={styles.bold}>{title}: </FText>
    {value}
  </FText>
);

const Details = ({request, styles}: {request: RecordedResponse; styles: Styles}) => (
  <>
    <Line title="Метод" value={request.method?.toUpperCase()} styles={styles} />
    <FText style={styles.text}>
      <FText style={styles.bold}>Параметры: </FText>
      {getFields(request.requestParams ?? {}).map(({path, name, value}) => (
        <FText key={path}>
          <FText style={styles.bold}>{name}</FText>: {value}{' '}
        </FText>
      ))}
    </FText>
    <Line title="Статус" value={request.status?.toString()} styles={styles} />
    <Line title="Время запроса" value={`${request.duration ?? ''} ms`} styles={styles} />
    <Line title="Дата" value={new Date(request.date ?? '').toLocaleString()} styles={styles} />
  </>
);

export const RecordedRequest = ({request}: {request: RecordedResponse}) => {
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const copy = useCopy();
  const [isOpen, setIsOpen] = useState(false);
  const [isAnswerOpen, setIsAnswerOpen] = useState(false);
  const answer = getFields(request.response);
  const color = isDarkMode ? Colors.grey38 : Colors.grey87;
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <FText style={styles.address}>{request.url}</FText>
        <TouchableOpacity
          hitSlop={Metrics.hitSlopSize}
          onPress={() => copy(getRequestText(request), 'Запрос скопирован')}
          accessibilityRole="button"
          accessibilityLabel="Копировать Запрос"
        >
          <Copy color={color} />
        </TouchableOpacity>
        <TouchableOpacity
          hitSlop={Metrics.hitSlopSize}
          onPress={() => setIsOpen(!isOpen)}
          accessibilityRole="button"
          accessibilityLabel="Раскрыть"
          aria-expanded={isOpen}
        >
          <ArrowTickDown color={color} />
        </TouchableOpacity>
      </View>
      {isOpen && <Details request={request} styles={styles} />}
      {isOpen && answer.length > 0 && (
        <TouchableOpacity
          style={styles.head}
          onPress={() => setIsAnswerOpen(!isAnswerOpen)}
          accessibilityRole="button"
          aria-expanded={isAnswerOpen}
        >
          <FText style={styles.bold}>Ответ </FText>
          <ArrowTickDown color={color} />
        </TouchableOpacity>
      )}
      {isOpen && isAnswerOpen && (
        <TouchableOpacity
          style={styles.answer}
          onPress={() => copy(JSON.stringify(request.response))}
          accessibilityRole="button"
          accessibilityLabel="Скопировать запрос"
        >
          {answer.map(({path, name, value}) => (
            <Line key={path} title={name} value={value} styles={styles} />
          ))}
        </TouchableOpacity>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  card: {gap: 8, padding: 12, borderRadius: 8, backgroundColor: theme.backgroundSecondary},
  head: {flexDirection: 'row', alignItems: 'center', gap: 16},
  address: {...Fonts.type.base14, flex: 1, minWidth: 0, color: theme.text},
  text: {...Fonts.type.base14, color: theme.text},
  bold: {...Fonts.type.bold14, color: theme.text},
  answer: {gap: 4, paddingLeft: 12},
}));
