/*
 * Shows a pickup point's opening hours as a row of days that scrolls sideways, above a link that
 * opens the full schedule. The days come ready from the parent, and nothing is loaded here.
 * Pressing the link first reports the click with the current route, then opens the schedule page
 * for the same point and date.
 */
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {PickupPointCard} from 'App/api/records/delivery';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

/**
 * `schedules` may be absent in the card, so `NonNullable` is needed before taking the type of one
 * element.
 */
type ScheduleDay = NonNullable<PickupPointCard['schedules']>[number];

type ScheduleProps = {
  days: ScheduleDay[];
  pointId: number;
  /** First day of the full schedule. Defaults to today. */
  date?: string | null;
};

/** Opening hours of a pickup point for the next few days, with a link to the full schedule. */
export const Schedule = ({days, pointId, date}: ScheduleProps) => {
  const styles = useStyles();
  const push = usePushOnce();
  const {route} = usePressOrigin();
  // The analytics call comes before `push` and uses the route read during render, so the click is
  // attributed to the page that holds the link.
  const open = () => {
    IvuAnalytics.pvzSchedule('click', String(pointId), route);
    // `date` may be null here, and `??` turns that into undefined, so the page gets either a real
    // date or none.
    push('Schedules', {pointId, date: date ?? undefined});
  };
  // `short_date` is the key of a day, so it must be unique within `days`. A non-empty `reason`
  // replaces the hours and is shown in the error colour; an empty one falls back to `time`.
  return (
    <View style={styles.block}>
      <FText style={styles.title} accessibilityRole="header">
        График работы
      </FText>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        testID="pickupPointSchedule"
        focusable={false}
      >
        <View style={styles.days}>
          {days.map(({short_date, time, reason}, index) => (
            <View
              key={short_date}
              style={[styles.day, index > 0 && styles.next]}
              testID={`scheduleDay-${index}`}
            >
              <FText style={styles.date}>{short_date}</FText>
              <FText style={reason ? styles.reason : styles.time}>{reason || time}</FText>
            </View>
          ))}
        </View>
      </ScrollView>
      <TouchableOpacity onPress={open} accessibilityRole="button" testID="viewSchedule">
        <FText style={styles.link}>Посмотреть график</FText>
      </TouchableOpacity>
    </View>
  );
};

const {bold12, bold14, base12, base14} = Fonts.type;
/**
 * Chosen once when the module loads: tablets get size 14 and other devices size 12, for both the
 * date and the line below it.
 */
const [DATE, TIME] = deviceConfig.isTablet ? [bold14, base14] : [bold12, base12];

const useStyles = themed(theme => ({
  block: {gap: 8},
  title: {...Fonts.type.base12, color: theme.textSecondary},
  days: {flexDirection: 'row', borderWidth: 1, borderRadius: 8, borderColor: theme.fieldBorder},
  day: {alignItems: 'center', gap: 4, paddingHorizontal: 12, paddingVertical: 8},
  next: {borderLeftWidth: 1, borderLeftColor: theme.fieldBorder},
  date: {...DATE, color: theme.text},
  time: {...TIME, color: theme.text},
  reason: {...TIME, color: theme.error},
  link: {...Fonts.type.bold14, paddingVertical: 4, color: theme.accent},
}));
