import type {SplitInfo, SplitPeriod} from 'App/api/records/payment';
import {Gradient} from 'App/components/ui/images/Gradient';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {SplitFrame} from './SplitFrame';
import {formatSum} from './SplitParts';

export const SberSplit = ({info}: {info: SplitInfo}) => {
  const {periods = [], notice} = info;
  const styles = useStyles();
  const [choice, setChoice] = useState<{schedule: SplitInfo; period: SplitPeriod}>();
  // When the schedule changes, select its first plan again.
  const chosen = choice?.schedule === info ? choice.period : periods[0];
  if (!chosen) {
    return null;
  }
  return (
    <SplitFrame notice={notice} style={styles.frame}>
      <View style={styles.periods} accessibilityRole="radiogroup">
        {periods.map(period => {
          const isChosen = period === chosen;
          return (
            <TouchableOpacity
              key={period.name}
              style={[styles.period, isChosen && styles.chosenPeriod]}
              onPress={() => setChoice({schedule: info, period})}
              hitSlop={6}
              accessibilityRole="radio"
              aria-checked={isChosen}
              accessibilityLabel={period.name}
            >
              <FText style={[styles.periodText, isChosen && styles.chosenText]}>
                {period.name}
              </FText>
            </TouchableOpacity>
          );
        })}
      </View>
      <View>
        <FText style={styles.amount}>
          {formatSum(chosen.amount, chosen.currencyGrapheme)}
          <FText style={styles.text}> {chosen.amountDescription}</FText>
        </FText>
        <FText style={styles.text}>{chosen.fee}</FText>
      </View>
      <Timeline parts={chosen.parts} />
    </SplitFrame>
  );
};

const Timeline = ({parts = []}: Pick<SplitPeriod, 'parts'>) => {
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const green = isDarkMode ? Colors.sberSplitDarkGreen : Colors.sberSplitGreen;
  return (
    <View style={styles.timeline}>
      <Gradient
        colors={['#2BDF6E', green, green]}
        locations={[0, 0.15, 1]}
        start={{x: 0, y: 0}}
        end={{x: 1, y: 0}}
        style={styles.line}
      />
      {parts.map(({date = ''}, index) => {
        const [day, month] = date.split(' ');
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: the payments never change their order
          <View key={index} style={styles.part}>
            <View style={[styles.circle, {backgroundColor: green}]}>
              {index === 0 && <Gradient {...RAINBOW} style={styles.first} />}
              <FText style={styles.number}>{index + 1}</FText>
            </View>
            <FText style={styles.day}>{day}</FText>
            {!!month && <FText style={styles.month}>{month}</FText>}
          </View>
        );
      })}
    </View>
  );
};

const RAINBOW = {
  colors: ['#ECEC4E', '#6AD832', '#2BDF6E', '#34D8BD', '#109BDD'],
  locations: [0, 0.1, 0.5, 0.9, 1],
  useAngle: true,
  angle: 315,
};

const CIRCLE = 24;

const useStyles = themed(theme => {
  const text = {...Fonts.type.base14, color: theme.textSecondary};
  return {
    frame: {backgroundColor: theme.isDarkMode ? Colors.sberSplitDarkBackground : Colors.grey4},
    periods: {flexDirection: 'row', gap: 4},
    period: {
      paddingHorizontal: 12,
      paddingVertical: 6,
      borderRadius: 16,
      backgroundColor: theme.background,
    },
    chosenPeriod: {
      backgroundColor: theme.isDarkMode ? Colors.white : Colors.sberSplitDarkBackground,
    },
    periodText: {...Fonts.type.bold14, color: theme.text},
    chosenText: {color: theme.background},
    amount: {...Fonts.type.bold24, color: theme.text},
    text,
    timeline: {flexDirection: 'row', justifyContent: 'space-between'},
    line: {position: 'absolute', top: CIRCLE / 2 - 1, left: 12, right: 12, height: 2},
    part: {alignItems: 'center', minWidth: CIRCLE},
    circle: {
      width: CIRCLE,
      height: CIRCLE,
      borderRadius: CIRCLE / 2,
      alignItems: 'center',
      justifyContent: 'center',
      marginBottom: 4,
      overflow: 'hidden',
    },
    first: {position: 'absolute', width: CIRCLE, height: CIRCLE},
    number: {...Fonts.type.bold12, color: theme.background},
    day: {...Fonts.type.base14, color: theme.text},
    month: {...Fonts.type.base12, color: text.color},
  };
});
