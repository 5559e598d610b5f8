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

/** Room below the focused field: for the next field, or for a low bar that stands above the keyboard. */
const BELOW_FIELD = 120;
/** Room between the focused field and a high bar: for the hint or error below the field. */
const ABOVE_BAR = 24;

/**
 * Android's way back closes the keyboard, but its field stays focused: what is sent or saved when a field is
 * left, such as a quantity in the cart, would wait while the buyer goes on.
 */
const useLeaveField = () => {
  useEffect(() => {
    if (Platform.OS === 'android') {
      let enteredAt = 0;
      const focus = FocusedInputEvents.addListener('focusDidSet', () => {
        enteredAt = Date.now();
      });
      const keyboard = KeyboardEvents.addListener('keyboardDidHide', () => {
        // On the way to the next field it also goes for a moment.
        if (Date.now() - enteredAt > TimeDelay.delay500) {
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

/** Phones lay the keyboard over the app. What stands in here learns of it, sheets too. */
export const KeyboardProvider = ({children}: PropsWithChildren) => {
  useLeaveField();
  // The start doesn't wait for the system to load its keyboard.
  return <Provider preload={false}>{children}</Provider>;
};

type KeyboardScrollViewProps = ScrollViewProps & {
  ref?: Ref<ScrollView>;
  /** Of a `KeyboardBar` that can be high. */
  barHeight?: number;
};

/** What scrolls and has fields: the one that is being filled in stays in sight. */
export const KeyboardScrollView = ({ref, barHeight = 0, ...props}: KeyboardScrollViewProps) => (
  <KeyboardAwareScrollView
    keyboardShouldPersistTaps="handled"
    {...props}
    ref={ref as Ref<KeyboardAwareScrollViewRef>}
    bottomOffset={Math.max(BELOW_FIELD, barHeight + ABOVE_BAR)}
  />
);

/**
 * Lifts a bar at the lower edge above the keyboard; what scrolls behind it keeps its place. It has no look of its own:
 * with one, Android would let touches fall through the risen bar.
 */
export const KeyboardBar = (props: Pick<ViewProps, 'children' | 'onLayout'>) => (
  <KeyboardAvoidingView behavior="position" automaticOffset {...props} />
);

/** Fits what doesn't scroll above the keyboard. It does so by `paddingBottom`: one in the given style has no effect. */
export const KeyboardRoom = (props: ViewProps & {keyboardVerticalOffset?: number}) => (
  <KeyboardAvoidingView behavior="padding" automaticOffset {...props} />
);
