import {Pressable, type PressableProps} from 'react-native';

const LONG_PRESS_MS = 250;

type StoryPressableProps = PressableProps & {onHold: (isHeld: boolean) => void};

/** Touch area of a story. The story pauses while a finger rests on it. */
export const StoryPressable = ({onHold, ...props}: StoryPressableProps) => (
  <Pressable
    onLongPress={() => onHold(true)}
    onPressOut={() => onHold(false)}
    delayLongPress={LONG_PRESS_MS}
    accessibilityRole="button"
    {...props}
  />
);
