/*
 * Lays out an invisible text and paints it again as SVG on top, filled with a gradient. The layout
 * events supply the size and the lines, and each line becomes one SVG text. Until these events
 * arrive, the size is 0 and nothing is visible. The gradient uses the coordinates of the whole
 * SVG, so it runs across all lines instead of starting again in each.
 */
import {type GradientSettings, getEnds} from 'App/helpers/colors/gradients';
import {Defs, LinearGradient, Stop, Svg, Text as SvgText} from 'App/platform/pictures/svg';
import {useId, useState} from 'react';
import {StyleSheet, type TextLayoutLine, type TextProps, View} from 'react-native';
import {FText} from './FText';

type GradientTextProps = TextProps & {linearProps?: GradientSettings};

const GOLD = ['#D4A65D', '#FDDC94'];
/**
 * Fractions of the measured box. In a text 40 high, 0.5 corresponds to 20.
 */
const TOP_TO_MIDDLE = {start: {x: 0, y: 0}, end: {x: 0, y: 0.5}};

/** Gold by default. */
export const GradientText = ({linearProps, children, ...props}: GradientTextProps) => {
  // `fill` refers to the gradient by this id, so it must differ between instances.
  const id = useId();
  const [{width, height}, setSize] = useState({width: 0, height: 0});
  const [lines, setLines] = useState<TextLayoutLine[]>([]);
  // Without `locations`, the colours are spread evenly: three colours get 0, 0.5 and 1. Colours
  // also serve as keys, so they must be distinct.
  const {colors = GOLD, locations} = linearProps ?? {};
  const {start, end} = getEnds({...TOP_TO_MIDDLE, ...linearProps});
  // The SVG text doesn't inherit the style, so the font is passed on separately. It has to match
  // the invisible text, or the lines would differ in width.
  const {fontSize = 14, fontWeight, fontFamily} = StyleSheet.flatten(props.style) ?? {};
  return (
    <View>
      {/* Invisible text that gives the SVG its size and lines. Screen readers read this text. */}
      <FText
        {...props}
        style={[props.style, styles.invisible]}
        onLayout={({nativeEvent: {layout}}) => setSize(layout)}
        onTextLayout={({nativeEvent}) => setLines(nativeEvent.lines)}
      >
        {children}
      </FText>
      <Svg width={width} height={height} style={StyleSheet.absoluteFill} aria-hidden>
        <Defs>
          <LinearGradient
            id={id}
            gradientUnits="userSpaceOnUse"
            x1={start.x * width}
            y1={start.y * height}
            x2={end.x * width}
            y2={end.y * height}
          >
            {colors.map((color, i) => (
              <Stop
                key={color}
                offset={locations?.[i] ?? i / Math.max(colors.length - 1, 1)}
                stopColor={color}
              />
            ))}
          </LinearGradient>
        </Defs>
        {lines.map(({text, x, y, ascender}) => (
          <SvgText
            key={y}
            fill={`url(#${id})`}
            x={x}
            y={y + ascender}
            fontSize={fontSize}
            fontWeight={fontWeight}
            fontFamily={fontFamily}
          >
            {text.trimEnd()}
          </SvgText>
        ))}
      </Svg>
    </View>
  );
};

const styles = StyleSheet.create({invisible: {opacity: 0}});
