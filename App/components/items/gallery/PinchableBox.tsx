import {TimeDelay} from 'App/config/TimeDelay';
import {Colors} from 'App/theme/Colors';
import {createContext, type ReactNode, type Ref, useContext, useState} from 'react';
import {StyleSheet, useWindowDimensions, View, type ViewProps} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

const RaiseContext = createContext((_isRaised: boolean): void => undefined);

/** Cell of a list. Covers the neighbouring cells while the user zooms a photo in it. */
export const RaisableCell = ({style, ...props}: ViewProps & {ref?: Ref<View>}) => {
  const [isRaised, setIsRaised] = useState(false);
  return (
    <RaiseContext value={setIsRaised}>
      <View {...props} style={[style, isRaised && styles.raised]} />
    </RaiseContext>
  );
};

const AT_REST = {scale: 1, x: 0, y: 0};

export type PinchableBoxProps = {
  children: ReactNode;
  /** Called when the user lifts their fingers. */
  onZoomed?: () => void;
  /** Called with true when zooming starts, and with false when the content is back in its place. */
  onHold?: (isHeld: boolean) => void;
};

/**
 * Lets the user zoom and move its children with two fingers, on top of everything else. When they
 * let go, the children return to their place. In a list, use `RaisableCell`, because other cells
 * would cover the children.
 */
export const PinchableBox = ({children, onZoomed, onHold}: PinchableBoxProps) => {
  const raiseCell = useContext(RaiseContext);
  const {width, height} = useWindowDimensions();
  const [isHeld, setIsHeld] = useState(false);
  const [size, setSize] = useState({width: 0, height: 0});
  const startPoint = useSharedValue({x: 0, y: 0});
  const transform = useSharedValue(AT_REST);

  const hold = (value: boolean) => {
    setIsHeld(value);
    raiseCell(value);
    onHold?.(value);
  };
  const pinch = Gesture.Pinch()
    .withTestId('pinch')
    .onStart(({focalX, focalY}) => {
      startPoint.set({x: focalX, y: focalY});
      scheduleOnRN(hold, true);
    })
    .onUpdate(({focalX, focalY, scale}) => {
      const {x, y} = startPoint.value;
      // Keep the same point of the content between the fingers.
      transform.set({
        scale,
        x: focalX - x + (x - size.width / 2) * (1 - scale),
        y: focalY - y + (y - size.height / 2) * (1 - scale),
      });
    })
    // Also called if the OS cancels the gesture, so the content always returns to its place.
    .onEnd(() => {
      transform.set(
        withTiming(AT_REST, {duration: TimeDelay.delay200}, () => {
          scheduleOnRN(hold, false);
        }),
      );
      if (onZoomed) {
        scheduleOnRN(onZoomed);
      }
    });
  // On Android, a list would start to scroll before the pinch is recognised. This gesture prevents
  // that as soon as two fingers move.
  const twoFingerPan = Gesture.Pan().minPointers(2).minDistance(1);
  const animatedStyle = useAnimatedStyle(() => {
    const {x, y, scale} = transform.value;
    return {transform: [{translateX: x}, {translateY: y}, {scale}]};
  });
  return (
    <GestureDetector gesture={Gesture.Simultaneous(pinch, twoFingerPan)}>
      <View
        style={isHeld && styles.raised}
        onLayout={({nativeEvent}) => setSize(nativeEvent.layout)}
        testID="pinchableBox"
      >
        {isHeld && (
          <View
            style={[styles.shade, {top: -height, bottom: -height, left: -width, right: -width}]}
          />
        )}
        <Animated.View style={animatedStyle}>{children}</Animated.View>
      </View>
    </GestureDetector>
  );
};

const styles = StyleSheet.create({
  raised: {zIndex: 20, elevation: 20},
  shade: {position: 'absolute', backgroundColor: Colors.black24, pointerEvents: 'none'},
});
