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

/** The keyboard that goes so soon after a field was entered comes back: Android hides it from one field to the next. */
const NEXT_FIELD = 500;

/**
 * Android's way back closes the keyboard, but its field stays focused: what is sent or saved when a field is
 * left, such as a quantity in the cart, would wait while the buyer goes on.
 */
const useLeaveField = () => {
  useEffect(() => {
    if (Platform.OS !== 'android') {
      return;
    }
    let enteredAt = 0;
    const listeners = [
      FocusedInputEvents.addListener('focusDidSet', () => {
        enteredAt = Date.now();
      }),
      KeyboardEvents.addListener('keyboardDidHide', () => {
        if (Date.now() - enteredAt > NEXT_FIELD) {
          Keyboard.dismiss();
        }
      }),
    ];
    return () => {
      for (const listener of listeners) {
        listener.remove();
      }
    };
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

/** Lifts a bar at the lower edge above the keyboard; what scrolls behind it keeps its place. */
export const KeyboardBar = (props: ViewProps) => (
  // The system knows no place of a view that only groups others.
  <KeyboardAvoidingView behavior="position" automaticOffset collapsable={false} {...props} />
);

/** Fits what doesn't scroll above the keyboard. It does so by `paddingBottom`: one in the given style has no effect. */
export const KeyboardRoom = (props: ViewProps & {keyboardVerticalOffset?: number}) => (
  <KeyboardAvoidingView behavior="padding" automaticOffset {...props} />
);
