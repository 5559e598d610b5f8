import {HandWithFinger} from 'App/components/icons/shop';
import {FText} from 'App/components/ui/text/FText';
import {described} from 'App/platform/described';
import {toggled} from 'App/platform/toggled';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';

type LikeAndDislikeRowProps = {
  likes?: number;
  dislikes?: number;
  /** The user's reaction: true for a like, false for a dislike, null or undefined for none. */
  isLike?: boolean | null;
  isDislikeHidden?: boolean;
  isDisabledButtons?: boolean;
  onPressLike?: () => void;
  onPressDislike?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

type ThumbProps = {
  count?: number;
  isActive: boolean;
  isDisabled?: boolean;
  onPress?: () => void;
  label: string;
  isDown?: boolean;
  testID: string;
};

const Thumb = ({count, isActive, isDisabled, onPress, label, isDown, testID}: ThumbProps) => {
  const styles = useStyles();
  const {color} = isActive ? styles.active : styles.inactive;
  return (
    <TouchableOpacity
      style={styles.button}
      onPress={onPress}
      disabled={isDisabled}
      accessibilityRole="button"
      accessibilityLabel={label}
      {...described(String(count ?? ''))}
      {...toggled(isActive)}
      aria-disabled={!!isDisabled}
      testID={testID}
    >
      <HandWithFinger color={color} style={isDown && fixed.upsideDown} />
      <FText style={[fixed.count, {color}]}>{count}</FText>
    </TouchableOpacity>
  );
};

/** The counts change only after the server has responded. */
export const LikeAndDislikeRow = (props: LikeAndDislikeRowProps) => (
  <View style={[fixed.row, props.style]} testID={props.testID}>
    <Thumb
      count={props.likes}
      isActive={props.isLike === true}
      isDisabled={props.isDisabledButtons}
      onPress={props.onPressLike}
      label="Нажатие на лайк"
      testID="like"
    />
    {!props.isDislikeHidden && (
      <Thumb
        count={props.dislikes}
        isActive={props.isLike === false}
        isDisabled={props.isDisabledButtons}
        onPress={props.onPressDislike}
        label="Нажатие на дизлайк"
        isDown
        testID="dislike"
      />
    )}
  </View>
);

const useStyles = themed(theme => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    padding: 12,
    marginHorizontal: 4,
    borderRadius: 4,
    backgroundColor: theme.backgroundSecondary,
  },
  active: {color: theme.text},
  inactive: {color: theme.textMuted},
}));

const fixed = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', width: '100%'},
  upsideDown: {transform: [{rotateX: '180deg'}]},
  count: {...Fonts.type.bold12, paddingLeft: 5},
});
