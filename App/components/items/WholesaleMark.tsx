import {ArrowTickRight} from 'App/components/icons';
import {GradientText} from 'App/components/ui/text/GradientText';
import type {GradientSettings} from 'App/helpers/colors/gradients';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, View} from 'react-native';

export const LINEAR_PROPS: GradientSettings = {
  colors: ['#4D74FF', '#E546FF'],
  useAngle: true,
  angle: 135,
};

/** Shown after a wholesale price that opens its details when pressed. */
export const WholesaleMark = ({isSmall}: {isSmall?: boolean}) => (
  <View style={styles.mark}>
    <GradientText linearProps={LINEAR_PROPS} style={isSmall ? styles.small : styles.text}>
      опт
    </GradientText>
    <ArrowTickRight withGradient />
  </View>
);

const styles = StyleSheet.create({
  mark: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  text: Fonts.type.extraBold16,
  small: Fonts.type.bold14,
});
