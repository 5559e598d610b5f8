import {FText} from 'App/components/ui/text/FText';
import {formatDate, parseDate} from 'App/helpers/dates/dates';
import {type CalendarDay, getCalendarData} from 'App/helpers/delivery/calendar';
import type {DateOption} from 'App/helpers/delivery/deliveryChoice';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import dayjs from 'dayjs';
import {chunk} from 'es-toolkit/array/chunk';
import {upperFirst} from 'es-toolkit/string/upperFirst';
import {TouchableOpacity, View} from 'react-native';

type DeliveryCalendarProps = {
  data: DateOption[];
  /** `option` of the selected day. */
  selected?: number;
  /** Returns the press handler of a day. */
  onPress: (option: number) => () => void;
};

const MONDAY = dayjs(new Date(2024, 0, 1));
const WEEKDAYS = Array.from({length: 7}, (_, day) =>
  upperFirst(formatDate(MONDAY.add(day, 'day'), 'dd')),
);

const formatDay = (day: CalendarDay | null | undefined, template: string) => {
  const date = parseDate(day?.date);
  return date ? formatDate(date, template) : '';
};

type DayProps = Pick<DeliveryCalendarProps, 'onPress'> & {
  /** Null for an empty cell. */
  day: CalendarDay | null;
  isSelected: boolean;
};

const Day = ({day, isSelected, onPress}: DayProps) => {
  const styles = useStyles();
  const {option, disabled} = day ?? {};
  const canSelect = option !== undefined;
  return (
    <TouchableOpacity
      style={[styles.day, isSelected && styles.selected]}
      disabled={!canSelect}
      onPress={canSelect ? onPress(option) : undefined}
      accessibilityRole={canSelect ? 'radio' : undefined}
      accessibilityLabel={formatDay(day, 'D MMMM')}
      aria-checked={isSelected}
    >
      <FText style={[styles.text, disabled && styles.disabled, isSelected && styles.selectedText]}>
        {formatDay(day, 'D')}
      </FText>
    </TouchableOpacity>
  );
};

export const DeliveryCalendar = ({data, selected, onPress}: DeliveryCalendarProps) => {
  const styles = useStyles();
  return (
    <View style={styles.calendar}>
      {getCalendarData(data).map(month => {
        const name = upperFirst(formatDay(month.find(Boolean), 'MMMM YYYY'));
        return (
          <View key={name} style={styles.month} accessibilityRole="radiogroup">
            <FText style={styles.name}>{name}</FText>
            <View style={styles.week}>
              {WEEKDAYS.map(day => (
                <FText key={day} style={[styles.day, styles.weekday]}>
                  {day}
                </FText>
              ))}
            </View>
            {chunk(month, 7).map((week, weekIndex) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: weeks keep their order
              <View key={weekIndex} style={styles.week}>
                {week.map((day, index) => (
                  <Day
                    key={day?.date ?? index}
                    day={day}
                    isSelected={day?.option !== undefined && day.option === selected}
                    onPress={onPress}
                  />
                ))}
              </View>
            ))}
          </View>
        );
      })}
    </View>
  );
};

const DAY = 32;

const useStyles = themed(theme => ({
  calendar: {alignItems: 'center', gap: 24, backgroundColor: theme.background},
  month: {gap: 8},
  name: {...Fonts.type.bold16, textAlign: 'center', color: theme.text},
  week: {flexDirection: 'row', gap: 8},
  day: {
    width: DAY,
    height: DAY,
    borderRadius: DAY / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  weekday: {...Fonts.type.base12, lineHeight: DAY, textAlign: 'center', color: theme.textMuted},
  text: {...Fonts.type.base14, color: theme.text},
  disabled: {color: theme.isDarkMode ? Colors.grey54 : Colors.grey24},
  selected: {backgroundColor: theme.text},
  selectedText: {...Fonts.type.bold14, color: theme.background},
}));
