import {type GradientSettings, getEnds} from 'App/helpers/colors/gradients';
import {Defs, LinearGradient, Stop, Svg, Text as SvgText} from 'App/platform/pictures/svg';
import {useId, useState} from 'react';
import {StyleSheet, type TextProps, View} from 'react-native';
import {FText} from './FText';

type GradientTextProps = TextProps & {linearProps?: GradientSettings};

const GOLD = ['#D4A65D', '#FDDC94'];
const TOP_TO_MIDDLE = {start: {x: 0, y: 0}, end: {x: 0, y: 0.5}};

/** One line of text filled with a gradient, gold if not told otherwise. */
export const GradientText = ({linearProps, children, ...props}: GradientTextProps) => {
  const id = useId();
  const [size, setSize] = useState({width: 0, height: 0});
  const {colors = GOLD, locations} = linearProps ?? {};
  const {start, end} = getEnds({...TOP_TO_MIDDLE, ...linearProps});
  const {fontSize = 14, fontWeight, fontFamily} = StyleSheet.flatten(props.style) ?? {};
  return (
    <View>
      {/* Gives the drawing its size, and screen readers the text. */}
      <FText
        {...props}
        style={[props.style, styles.invisible]}
        onLayout={({nativeEvent: {layout}}) => setSize(layout)}
      >
        {children}
      </FText>
      <Svg {...size} style={StyleSheet.absoluteFill} aria-hidden>
        <Defs>
          <LinearGradient id={id} x1={start.x} y1={start.y} x2={end.x} y2={end.y}>
            {colors.map((color, i) => (
              <Stop
                key={color}
                offset={locations?.[i] ?? i / Math.max(colors.length - 1, 1)}
                stopColor={color}
              />
            ))}
          </LinearGradient>
        </Defs>
        <SvgText
          fill={`url(#${id})`}
          x={0}
          y={size.height / 2}
          alignmentBaseline="central"
          fontSize={fontSize}
          fontWeight={fontWeight}
          fontFamily={fontFamily}
        >
          {children}
        </SvgText>
      </Svg>
    </View>
  );
};

const styles = StyleSheet.create({invisible: {opacity: 0}});
