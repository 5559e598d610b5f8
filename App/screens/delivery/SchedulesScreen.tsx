import {usePickupInfo} from 'App/components/delivery/usePickupInfo';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {Separator} from 'App/components/ui/layout/Separator';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {toList} from 'App/helpers/server/coerce';
import type {ScreenProps} from 'App/navigation/screen';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

/** Opening hours of a pickup point for the next days. */
const SchedulesScreen = ({route}: ScreenProps<'Schedules'>) => {
  const {pointId, date} = route.params;
  const styles = useStyles();
  const {card, hasFailed, load} = usePickupInfo(pointId, date);
  if (!card) {
    return hasFailed ? <RetryButton onPress={load} /> : <Loader />;
  }
  const days = toList(card.schedules);
  return days.length ? (
    <ScrollPage testID="schedulesScreenScrollView">
      {days.map(({full_date, time, reason}, index) => (
        <View key={full_date}>
          <View style={styles.day} testID={`scheduleDayInList-${index}`}>
            <FText style={styles.date}>{full_date}</FText>
            <FText style={reason ? styles.reason : styles.time}>{reason || time}</FText>
          </View>
          <Separator />
        </View>
      ))}
    </ScrollPage>
  ) : (
    <EmptyData type="pickup" />
  );
};

export default SchedulesScreen;

const useStyles = themed(theme => ({
  day: {gap: 2, paddingHorizontal: LAYOUT_INDENT, paddingVertical: 12},
  date: {...Fonts.type.bold14, color: theme.text},
  time: {...Fonts.type.base14, color: theme.text},
  reason: {...Fonts.type.base14, color: theme.error},
}));
