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
  /** By default, the area is in the bottom left corner of its parent. */
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  calculatorStyle?: StyleProp<ViewStyle>;
};

/**
 * Height of the button or stepper alone. If the area is higher, the quantity rule has wrapped to
 * the next line.
 */
const CONTROL_HEIGHT = 40;

const AddToCartBase = (props: AddToCartProps) => {
  const {style, containerStyle, calculatorStyle, ...calculatorProps} = props;
  const {isCard, isNewItemRow} = props;
  const [isWrapped, setIsWrapped] = useState(false);
  // Cards show the quantity rule below the button, rows beside it. In old rows, the rule moves
  // below if there isn't enough room.
  const isOldRow = !isCard && !isNewItemRow;
  const isStacked = isCard || (isOldRow && isWrapped);

  const measure = ({nativeEvent}: LayoutChangeEvent) => {
    // The quantity rule has wrapped to the next line.
    if (nativeEvent.layout.height > CONTROL_HEIGHT) {
      setIsWrapped(true);
    }
  };

  const areaStyle = [
    !style && styles.corner,
    isOldRow && isWrapped ? styles.wrapped : style,
    containerStyle,
  ];
  const renderCalculator = (controlStyle: StyleProp<ViewStyle>) => (
    <Calculator
      {...calculatorProps}
      hasButton
      buttonType="primaryS"
      stepperSize={isCard ? 'M' : undefined}
      style={controlStyle}
      widthRulesStyle={
        isStacked ? styles.ruleBelow : [styles.ruleBeside, isNewItemRow && styles.newRowRule]
      }
    />
  );

  return isCard ? (
    renderCalculator([areaStyle, calculatorStyle])
  ) : (
    <View style={areaStyle} onLayout={isOldRow && !isWrapped ? measure : undefined}>
      {renderCalculator(calculatorStyle ?? (!isStacked && styles.row))}
    </View>
  );
};

/** Cart button or stepper of an item in a list, with its quantity rule beside or below. */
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
