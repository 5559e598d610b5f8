import {FText} from 'App/components/ui/text/FText';
import {lighten} from 'App/helpers/colors/colors';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Circle, Svg} from 'App/platform/pictures/svg';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, View} from 'react-native';

const WIDTH = 4;

type BuyOutPercentProps = {
  /** From 0 to 100. */
  percent?: number;
  size?: number;
};

export const BuyOutPercent = ({percent = 0, size = 56}: BuyOutPercentProps) => {
  const isDarkMode = useIsDarkMode();
  const color = isDarkMode ? lighten(Colors.red) : Colors.red;
  const centre = size / 2;
  const radius = centre - WIDTH / 2;
  const length = 2 * Math.PI * radius;
  const ring = {cx: centre, cy: centre, r: radius, strokeWidth: WIDTH};
  return (
    <View style={[styles.ring, {width: size, height: size}]} testID="buyOutPercent">
      <Svg width={size} height={size} fill="none" style={StyleSheet.absoluteFill} aria-hidden>
        <Circle {...ring} stroke={isDarkMode ? Colors.grey66 : Colors.paleRed} />
        <Circle
          {...ring}
          stroke={color}
          strokeDasharray={[(length * percent) / 100, length]}
          // Start at the top and fill anticlockwise.
          transform={`translate(${size} 0) scale(-1 1) rotate(-90 ${centre} ${centre})`}
        />
      </Svg>
      <FText style={[size < 56 ? styles.small : styles.large, {color}]}>{`${percent}%`}</FText>
    </View>
  );
};

const styles = StyleSheet.create({
  ring: {alignItems: 'center', justifyContent: 'center'},
  small: Fonts.type.bold14,
  large: Fonts.type.bold16,
});
