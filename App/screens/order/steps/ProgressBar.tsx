import {Person} from 'App/components/icons';
import {Statement} from 'App/components/icons/files';
import {Card} from 'App/components/icons/payment';
import {Box} from 'App/components/icons/shop';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {getInstance} from 'App/navigation/navigationHandle';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {type CheckoutStep, STEP_ROUTES, STEPS} from './checkoutSteps';

const ICONS = {delivery: Box, info: Person, payment: Card, details: Statement};

type ProgressBarProps = {
  step: CheckoutStep;
  /** Steps that this order doesn't need. The user can't go back to them. */
  skipped?: readonly CheckoutStep[];
  /** Opens the next step. Undefined if the user can't continue yet. */
  onNext?: () => void;
  isLoading?: boolean;
};

export const ProgressBar = ({step, skipped = [], onNext, isLoading}: ProgressBarProps) => {
  const styles = useStyles();
  const currentIndex = STEPS.indexOf(step);

  /** Returns what a press on a step does. Undefined if the step can't be opened. */
  const getPress = (name: CheckoutStep, index: number) => {
    if (index === currentIndex + 1) {
      return onNext;
    }
    return index < currentIndex && !skipped.includes(name)
      ? () => getInstance()?.popTo(STEP_ROUTES[name])
      : undefined;
  };

  return (
    <View style={styles.bar} accessibilityRole="tablist">
      {STEPS.map((name, index) => {
        const {text} = Constants.orderStepTabs[name];
        const Icon = ICONS[name];
        const isReached = index <= currentIndex;
        const isCurrent = index === currentIndex;
        const openStep = getPress(name, index);
        const press = isLoading ? undefined : openStep;
        const stateStyle = isReached ? styles.reached : openStep && styles.next;
        return (
          <TouchableOpacity
            key={name}
            style={styles.step}
            onPress={press}
            // A press on the current step does nothing, but screen readers shouldn't announce the
            // step as disabled.
            disabled={!press && !isCurrent}
            activeOpacity={isCurrent ? 1 : undefined}
            accessibilityRole="tab"
            aria-selected={isCurrent}
            accessibilityLabel={`Перейти к ${text}`}
            testID={`progressBar${index}`}
          >
            {index > 0 && (
              <View style={styles.connector}>
                <View style={[styles.line, isReached && styles.reachedLine]} />
              </View>
            )}
            <Icon color={(stateStyle ?? styles.text).color} />
            <FText style={[styles.text, stateStyle]}>{text}</FText>
          </TouchableOpacity>
        );
      })}
    </View>
  );
};

const useStyles = themed(theme => {
  const muted = theme.isDarkMode ? Colors.grey54 : Colors.grey24;
  return {
    bar: {
      flexDirection: 'row',
      backgroundColor: theme.background,
      paddingVertical: 8,
      borderBottomWidth: 1,
      borderBottomColor: theme.barBorder,
    },
    step: {flex: 1, alignItems: 'center', gap: 4},
    /** Line from the centre of the previous step. The padding leaves room for both icons. */
    connector: {position: 'absolute', top: 12, left: '-50%', width: '100%', paddingHorizontal: 20},
    line: {height: 1, backgroundColor: muted},
    reachedLine: {backgroundColor: theme.textStrong},
    text: {...Fonts.type.bold12, color: muted},
    next: {color: theme.textMuted},
    reached: {color: theme.textStrong},
  };
});
