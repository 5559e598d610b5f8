import type {JPRequest} from 'App/api/records/jp';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getJPStatus} from 'App/helpers/order/jpStatus';
import {getRequestSize} from 'App/helpers/order/jpTexts';
import {formatRoubles} from 'App/helpers/text/numbers';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {described} from 'App/platform/described';
import {requestsInOrderSelector} from 'App/store/jp';
import {selectUserID} from 'App/store/user';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {PopupMenu} from './PopupMenu';
import {StatusLabels} from './StatusLabels';

type RequestRowProps = {
  item: JPRequest;
  /** Called before the page of the request opens, so that a sheet with this list can close. */
  onPressRequest?: () => void;
};

/** Participant's request in a list. */
export const RequestRow = ({item, onPressRequest}: RequestRowProps) => {
  const styles = useStyles();
  const push = usePushOnce();
  const isOwn = useAppSelector(selectUserID) === item.user_id;
  const idsInOrder = useAppSelector(requestsInOrderSelector);
  const {showLabel, statusName, properties} = getJPStatus(item, idsInOrder);
  const name = item.jp_order?.name?.trim() || 'Участник';
  const {items, units} = getRequestSize(item);
  const lines = [
    showLabel && statusName,
    isOwn && 'Это ваша собственная заявка',
    `${items} (${units}) на ${formatRoubles(item.subtotal)}`,
  ];
  const labels = properties?.map(({property}) => property) ?? [];
  const open = () => {
    onPressRequest?.();
    push('JPRequestInfo', {requestId: item.id});
  };
  return (
    <>
      <View style={styles.row}>
        <TouchableOpacity
          style={styles.request}
          onPress={open}
          accessibilityRole="button"
          accessibilityLabel="Открыть заявку"
          {...described(name, ...lines, ...labels)}
          testID={`JPOrder-${item.id}`}
        >
          <View style={styles.initial} testID="JPOrderIcon">
            <FText style={styles.initialText}>{[...name][0]}</FText>
          </View>
          <View style={styles.texts}>
            <FText style={styles.name}>{name}</FText>
            {lines.map(
              line =>
                !!line && (
                  <FText key={line} style={styles.text}>
                    {line}
                  </FText>
                ),
            )}
            <StatusLabels properties={properties} />
          </View>
        </TouchableOpacity>
        <PopupMenu key={item.id} item={item} />
      </View>
      <Separator />
    </>
  );
};

const useStyles = themed(theme => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: LAYOUT_INDENT,
    paddingRight: LAYOUT_INDENT - 12,
    paddingVertical: 12,
  },
  request: {flex: 1, flexDirection: 'row', gap: 16},
  initial: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.isDarkMode ? Colors.grey76 : Colors.skyBlue,
  },
  initialText: {...Fonts.type.bold20, color: theme.isDarkMode ? Colors.white : Colors.deepBlue},
  texts: {flex: 1, gap: 4},
  name: {...Fonts.type.bold16, color: theme.text},
  text: {...Fonts.type.base14, color: theme.textMuted},
}));
