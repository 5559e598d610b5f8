import {Wish, WishItem} from 'App/components/icons';
import {withStableProps} from 'App/components/withStableProps';
import {toggled} from 'App/platform/toggled';
import {Metrics} from 'App/theme/Metrics';
import {type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle} from 'react-native';
import {useWishToggle, type WishToggleOptions} from './useWishToggle';

type WishButtonProps = WishToggleOptions & {
  /** Overrides the style of the button, which is 24 by 24 by default. */
  style?: StyleProp<ViewStyle>;
  size?: number;
  /** Colour of the heart. Leave it undefined on photos, where hearts have fixed colours. */
  color?: string;
  strokeColor?: string;
  activeColor?: string;
  isItemView?: boolean;
};

const WishButtonBase = (props: WishButtonProps) => {
  const {disabled, size, color, strokeColor, activeColor, isItemView} = props;
  const {isWished, press} = useWishToggle(props);
  return (
    <TouchableOpacity
      style={[styles.box, disabled && styles.disabled, props.style]}
      onPress={press}
      disabled={disabled}
      hitSlop={Metrics.hitSlopCloseButton}
      activeOpacity={1}
      accessibilityRole="button"
      accessibilityLabel={isWished ? 'Товар в избранном' : 'Добавить товар в избранное'}
      {...toggled(isWished)}
      aria-disabled={!!disabled}
      testID="wishButton"
    >
      {color ? (
        <WishItem
          inWish={isWished}
          size={size}
          color={color}
          strokeColor={strokeColor}
          activeColor={activeColor}
          isItemView={isItemView}
        />
      ) : (
        <Wish inWish={isWished} size={size} />
      )}
    </TouchableOpacity>
  );
};

export const WishButton = withStableProps(WishButtonBase);

const styles = StyleSheet.create({
  box: {width: 24, height: 24, alignItems: 'center', justifyContent: 'center'},
  disabled: {opacity: 0.4},
});
