import {Pressable, type PressableProps} from 'react-native';

const LONG_PRESS_MS = 250;

type StoryPressableProps = PressableProps & {onHold: (isHeld: boolean) => void};

/** A part of a story to press. A finger that rests on it holds the story. */
export const StoryPressable = ({onHold, ...props}: StoryPressableProps) => (
  <Pressable
    onLongPress={() => onHold(true)}
    onPressOut={() => onHold(false)}
    delayLongPress={LONG_PRESS_MS}
    accessibilityRole="button"
    {...props}
  />
);
