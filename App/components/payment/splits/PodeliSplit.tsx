import type {SplitInfo} from 'App/api/records/payment';
import {Podeli} from 'App/components/icons/payment';
import {PodeliInfo} from 'App/components/icons/signs';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {described} from 'App/platform/described';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {SplitFrame} from './SplitFrame';
import {formatSum} from './SplitParts';

type Plan = NonNullable<SplitInfo['options']>[number];

type PlanOptionProps = {plan: Plan; isChosen: boolean; onPress: () => void};

const PlanOption = ({plan, isChosen, onPress}: PlanOptionProps) => {
  const {text, firstAmount, currencyGrapheme} = plan;
  const styles = useStyles();
  const firstSum = !!firstAmount && formatSum(firstAmount, currencyGrapheme);
  return (
    <TouchableOpacity
      style={[styles.plan, isChosen && styles.chosenPlan]}
      onPress={onPress}
      accessibilityRole="radio"
      aria-checked={isChosen}
      accessibilityLabel={text}
      {...described(firstSum)}
    >
      <FText style={styles.planText}>{text}</FText>
      {!!firstAmount && <FText style={styles.planSum}>{firstSum}</FText>}
    </TouchableOpacity>
  );
};

const Schedule = ({plan = {}, paymentsInfo}: {plan?: Plan; paymentsInfo?: string}) => {
  const {firstAmount, amount, paymentsCount, currencyGrapheme} = plan;
  const styles = useStyles();
  return (
    <View style={styles.schedule}>
      <View style={styles.today}>
        <FText style={styles.text}>Сегодня</FText>
        <View style={[styles.bar, styles.firstBar]} />
        {!!firstAmount && (
          <View style={styles.pill}>
            <View style={styles.pointer} />
            <FText style={styles.pillText}>{formatSum(firstAmount, currencyGrapheme)}</FText>
          </View>
        )}
      </View>
      <View style={styles.later}>
        <FText style={styles.text}>{paymentsInfo}</FText>
        <View style={styles.bar} />
        {!!paymentsCount && (
          <FText style={styles.text}>
            {`${paymentsCount} по ${formatSum(amount, currencyGrapheme)}`}
          </FText>
        )}
      </View>
    </View>
  );
};

type PodeliSplitProps = {info: SplitInfo; sum: number};

/** Instalment plans to compare. The user makes the final choice on the service's own page. */
export const PodeliSplit = ({info, sum}: PodeliSplitProps) => {
  const {options = [], paymentsInfo, notice, link} = info;
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const [chosenIndex, setChosenIndex] = useState(0);

  return (
    <SplitFrame style={styles.frame}>
      <View style={styles.header}>
        <FText style={styles.sum}>{formatSum(sum, Constants.currencyRUB.grapheme)}</FText>
        <View style={styles.logo}>
          <Podeli />
        </View>
      </View>
      <View style={styles.plans} accessibilityRole="radiogroup">
        {options.map((option, index) => (
          <PlanOption
            key={option.text}
            plan={option}
            isChosen={index === chosenIndex}
            onPress={() => setChosenIndex(index)}
          />
        ))}
      </View>
      <Schedule plan={options[chosenIndex]} paymentsInfo={paymentsInfo} />
      <View style={styles.footer}>
        <FText style={[styles.text, styles.notice]}>{notice}</FText>
        {!!link && (
          <TouchableOpacity
            style={styles.info}
            onPress={() => dispatch(stuffActions.openUrl(link))}
            hitSlop={14}
            accessibilityRole="button"
            accessibilityLabel="Подробнее о сервисе «Подели»"
          >
            <PodeliInfo color={isDarkMode ? Colors.white : undefined} />
          </TouchableOpacity>
        )}
      </View>
    </SplitFrame>
  );
};

const useStyles = themed(theme => {
  const muted = theme.isDarkMode ? Colors.podeliDarkText : Colors.podeliText;
  const background = theme.isDarkMode ? Colors.podeliDarkGrey : Colors.podeliGrey;
  return {
    frame: theme.isDarkMode
      ? {backgroundColor: Colors.podeliDarkBackground}
      : {backgroundColor: Colors.white, boxShadow: `0 2px 10px ${Colors.black12}`},
    header: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
    sum: {...Fonts.type.bold16, color: theme.text},
    logo: {
      paddingHorizontal: 8,
      paddingVertical: 4,
      borderRadius: 14,
      backgroundColor: Colors.podeliRed,
    },
    plans: {flexDirection: 'row', padding: 2, borderRadius: 12, backgroundColor: background},
    plan: {
      flex: 1,
      minHeight: 40,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 10,
    },
    chosenPlan: {backgroundColor: theme.isDarkMode ? Colors.podeliDarkBackground : Colors.white},
    planText: {...Fonts.type.base12, color: theme.isDarkMode ? Colors.white : Colors.grey54},
    planSum: {...Fonts.type.bold12, color: theme.text},
    schedule: {flexDirection: 'row', gap: 4},
    today: {width: 92, gap: 6},
    later: {flex: 1, gap: 6},
    text: {...Fonts.type.base12, color: muted},
    bar: {height: 4, borderRadius: 2, backgroundColor: background},
    firstBar: {backgroundColor: Colors.podeliRed},
    pill: {
      alignSelf: 'flex-start',
      minWidth: 65,
      alignItems: 'center',
      paddingHorizontal: 8,
      paddingVertical: 2,
      borderRadius: 10,
      backgroundColor: Colors.podeliRed,
    },
    pointer: {
      position: 'absolute',
      top: -3,
      width: 10,
      height: 10,
      backgroundColor: Colors.podeliRed,
      transform: [{rotate: '45deg'}],
    },
    pillText: {...Fonts.type.bold12, color: Colors.white},
    footer: {flexDirection: 'row', alignItems: 'center', gap: 8},
    notice: {flex: 1},
    info: {
      width: 16,
      height: 16,
      borderRadius: 8,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: background,
    },
  };
});
