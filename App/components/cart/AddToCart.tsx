import {withStableProps} from 'App/components/withStableProps';
import {useState} from 'react';
import {
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import {Calculator, type CalculatorProps} from './Calculator';

type AddToCartProps = Pick<
  CalculatorProps,
  | 'item'
  | 'testID'
  | 'position'
  | 'isCard'
  | 'isNewItemRow'
  | 'widthRules'
  | 'switchToAnalog'
  | 'disabled'
  | 'buttonStyle'
  | 'onUpdateItemInCart'
> & {
  /** Replaces the default position in the bottom left corner of the parent. */
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  calculatorStyle?: StyleProp<ViewStyle>;
};

/**
 * Height of the button or stepper alone. If the area is higher, the quantity rule, such as
 * "от 5 шт", has wrapped to the next line.
 */
const CONTROL_HEIGHT = 40;

const AddToCartBase = (props: AddToCartProps) => {
  const {style, containerStyle, calculatorStyle, ...others} = props;
  const {isCard, isNewItemRow} = props;
  const [isWrapped, setIsWrapped] = useState(false);
  const calculatorProps = {...others, hasButton: true, buttonType: 'primaryS'} as const;
  const cornerStyle = !style && styles.corner;

  if (isCard) {
    return (
      <Calculator
        {...calculatorProps}
        stepperSize="M"
        style={[[cornerStyle, style, containerStyle], calculatorStyle]}
        widthRulesStyle={styles.ruleBelow}
      />
    );
  }
  if (isNewItemRow) {
    return (
      <View style={[cornerStyle, style, containerStyle]}>
        <Calculator
          {...calculatorProps}
          style={calculatorStyle ?? styles.row}
          widthRulesStyle={[styles.ruleBeside, styles.newRowRule]}
        />
      </View>
    );
  }
  // Rows of the old design. If the quantity rule doesn't fit beside the button, it moves below.
  if (isWrapped) {
    return (
      <View style={[cornerStyle, styles.wrapped, containerStyle]}>
        <Calculator
          {...calculatorProps}
          style={calculatorStyle}
          widthRulesStyle={styles.ruleBelow}
        />
      </View>
    );
  }
  const measure = ({nativeEvent}: LayoutChangeEvent) => {
    if (nativeEvent.layout.height > CONTROL_HEIGHT) {
      setIsWrapped(true);
    }
  };
  return (
    <View style={[cornerStyle, style, containerStyle]} onLayout={measure}>
      <Calculator
        {...calculatorProps}
        style={calculatorStyle ?? styles.row}
        widthRulesStyle={styles.ruleBeside}
      />
    </View>
  );
};

/**
 * Cart button or stepper of an item in a list, with its quantity rule, such as "от 5 шт". The rule
 * is below the button on cards. In rows, it is beside the button if there is enough room.
 */
export const AddToCart = withStableProps(AddToCartBase);

const styles = StyleSheet.create({
  corner: {position: 'absolute', bottom: 0, left: 0, width: 122},
  wrapped: {width: 150},
  row: {flexDirection: 'row', flexWrap: 'wrap'},
  ruleBelow: {marginTop: 8},
  ruleBeside: {
    width: 'auto',
    maxWidth: '40%',
    marginTop: 0,
    marginLeft: 12,
    textAlign: 'left',
    alignSelf: 'center',
  },
  newRowRule: {maxWidth: 'auto', marginLeft: 0, marginTop: 8},
});
