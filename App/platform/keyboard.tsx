import {TimeDelay} from 'App/config/TimeDelay';
import {type PropsWithChildren, type Ref, useEffect} from 'react';
import {
  Keyboard,
  Platform,
  type ScrollView,
  type ScrollViewProps,
  type ViewProps,
} from 'react-native';
import {
  FocusedInputEvents,
  KeyboardAvoidingView,
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewRef,
  KeyboardEvents,
  KeyboardProvider as Provider,
} from 'react-native-keyboard-controller';

/** Space below the focused field, for the next field or for a low bar above the keyboard. */
const BELOW_FIELD = 120;
/** Space between the focused field and a high bar, for the hint or error below the field. */
const ABOVE_BAR = 24;

/**
 * Blurs the field when Android's back button closes the keyboard. Android keeps it focused, so
 * whatever is saved on blur, such as a quantity in the cart, would wait.
 */
const useBlurWithKeyboard = () => {
  useEffect(() => {
    if (Platform.OS === 'android') {
      let focusedAt = 0;
      const focus = FocusedInputEvents.addListener('focusDidSet', () => {
        focusedAt = Date.now();
      });
      const keyboard = KeyboardEvents.addListener('keyboardDidHide', () => {
        // The keyboard also closes for a moment while the focus moves to the next field.
        if (Date.now() - focusedAt > TimeDelay.delay500) {
          Keyboard.dismiss();
        }
      });
      return () => {
        focus.remove();
        keyboard.remove();
      };
    }
  }, []);
};

/** Lets the components inside, including sheets, move above the keyboard. */
export const KeyboardProvider = ({children}: PropsWithChildren) => {
  useBlurWithKeyboard();
  // Don't load the keyboard in advance, because this would delay the startup.
  return <Provider preload={false}>{children}</Provider>;
};

type KeyboardScrollViewProps = ScrollViewProps & {
  ref?: Ref<ScrollView>;
  /** Height of this page's `KeyboardBar`. Only needed if the bar can be high. */
  barHeight?: number;
};

/** Scroll view that keeps the focused field visible above the keyboard. */
export const KeyboardScrollView = ({ref, barHeight = 0, ...props}: KeyboardScrollViewProps) => (
  <KeyboardAwareScrollView
    keyboardShouldPersistTaps="handled"
    {...props}
    ref={ref as Ref<KeyboardAwareScrollViewRef>}
    bottomOffset={Math.max(BELOW_FIELD, barHeight + ABOVE_BAR)}
  />
);

/**
 * Moves a bar at the bottom above the keyboard. The content behind the bar stays in place. Style
 * the children, not the bar: on Android, touches would go through a raised bar with a style of its
 * own.
 */
export const KeyboardBar = (props: Pick<ViewProps, 'children' | 'onLayout'>) => (
  <KeyboardAvoidingView behavior="position" automaticOffset {...props} />
);

/**
 * Makes room for the keyboard below content that doesn't scroll. This sets `paddingBottom`, so a
 * value in `style` has no effect.
 */
export const KeyboardRoom = (props: ViewProps & {keyboardVerticalOffset?: number}) => (
  <KeyboardAvoidingView behavior="padding" automaticOffset {...props} />
);
