import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {ServerStyle} from 'App/api/records/block';
import {ArrowTickDown} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {CssView} from 'App/platform/CssView';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {type PropsWithChildren, useState} from 'react';
import {TouchableOpacity, View} from 'react-native';

type DropDownTextProps = PropsWithChildren<{
  title: string;
  /** Text of the answer. If undefined, the children are the answer. */
  description?: string;
  isOpened?: boolean;
  blockStyle?: ServerStyle;
}>;

/** Question that expands to show its answer. */
export const DropDownText = (props: DropDownTextProps) => {
  const {title, description, children} = props;
  const styles = useStyles();
  const [isOpen, setIsOpen] = useState(!!props.isOpened);
  const [answerHeight, setAnswerHeight] = useState(0);
  const toggle = () => {
    setIsOpen(!isOpen);
    if (!isOpen) {
      IvuAnalytics.clickQuestion(title);
    }
  };
  return (
    <View style={[styles.card, getTransformBlockStyle(props.blockStyle)]}>
      <TouchableOpacity
        style={styles.question}
        activeOpacity={1}
        onPress={toggle}
        accessibilityRole="button"
        accessibilityLabel={title}
        aria-expanded={isOpen}
      >
        <FText style={styles.title} numberOfLines={1}>
          {title}
        </FText>
        <CssView style={[styles.arrow, {transform: [{rotate: isOpen ? '-180deg' : '0deg'}]}]}>
          <ArrowTickDown color={styles.title.color} />
        </CssView>
      </TouchableOpacity>
      <CssView
        style={[styles.fold, {height: isOpen ? answerHeight : 0}]}
        aria-hidden={!isOpen}
        importantForAccessibility={isOpen ? 'auto' : 'no-hide-descendants'}
      >
        <View
          style={styles.answer}
          onLayout={({nativeEvent}) => setAnswerHeight(nativeEvent.layout.height)}
        >
          {description ? <FText style={styles.text}>{description}</FText> : children}
        </View>
      </CssView>
    </View>
  );
};

const useStyles = themed(theme => {
  const timing = {transitionDuration: '230ms', transitionTimingFunction: 'linear'} as const;
  return {
    card: {
      overflow: 'hidden',
      borderRadius: 8,
      paddingHorizontal: 16,
      backgroundColor: theme.backgroundSecondary,
    },
    question: {height: 56, flexDirection: 'row', alignItems: 'center', columnGap: 16},
    title: {...Fonts.type.bold16, flexGrow: 1, flexShrink: 1, color: theme.text},
    arrow: {...timing, transitionProperty: 'transform'},
    fold: {...timing, transitionProperty: 'height', overflow: 'hidden'},
    // Position the answer absolutely, so that its full height can be measured while it is
    // collapsed.
    answer: {position: 'absolute', top: 0, left: 0, right: 0, paddingBottom: 16},
    text: {...Fonts.type.base14, color: theme.text},
  };
});
