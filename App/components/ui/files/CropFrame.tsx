import {CutoutOverlay} from 'App/components/ui/layout/CutoutOverlay';
import type {PhotoArea, PickedPhoto} from 'App/platform/files/filePicker';
import {Colors} from 'App/theme/Colors';
import {type PropsWithChildren, type Ref, useImperativeHandle} from 'react';
import {StyleSheet, View} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import Animated, {useAnimatedStyle, useSharedValue} from 'react-native-reanimated';

export type CropFrameHandle = {getArea: () => PhotoArea};

type CropFrameProps = PropsWithChildren<{
  ref?: Ref<CropFrameHandle>;
  photo: PickedPhoto;
  /** Size of the photo on the screen. */
  size: {width: number; height: number};
}>;

/** Two opposite sides of the frame, as fractions of the photo's width or height. */
type Sides = readonly [from: number, to: number];

const FULL_LENGTH: Sides = [0, 1];
/** Minimum width and height of the frame, as a fraction of the photo. */
const MIN_LENGTH = 0.15;

/**
 * Returns which side the user drags: the nearest one, or both if they touch the middle of the
 * frame.
 */
const getDraggedSide = ([from, to]: Sides, position: number) => {
  'worklet';
  const part = (position - from) / (to - from);
  if (part < 1 / 3) {
    return 'from';
  }
  return part > 2 / 3 ? 'to' : 'both';
};

/**
 * Returns the sides after a drag. The frame stays inside the photo and doesn't become smaller than
 * the minimum.
 */
const moveSides = (
  [from, to]: Sides,
  draggedSide: ReturnType<typeof getDraggedSide>,
  distance: number,
): Sides => {
  'worklet';
  if (draggedSide === 'from') {
    return [Math.max(0, Math.min(from + distance, to - MIN_LENGTH)), to];
  }
  if (draggedSide === 'to') {
    return [from, Math.min(1, Math.max(to + distance, from + MIN_LENGTH))];
  }
  const shift = Math.max(-from, Math.min(distance, 1 - to));
  return [from + shift, to + shift];
};

/**
 * Crop frame of any shape. Users drag its corners and sides to resize it, or its middle to move it.
 */
export const CropFrame = ({ref, photo, size, children}: CropFrameProps) => {
  const {width, height} = size;
  const horizontal = useSharedValue(FULL_LENGTH);
  const vertical = useSharedValue(FULL_LENGTH);
  const sidesAtStart = useSharedValue({horizontal: FULL_LENGTH, vertical: FULL_LENGTH});

  const drag = Gesture.Pan()
    .onStart(() => {
      sidesAtStart.set({horizontal: horizontal.value, vertical: vertical.value});
    })
    .onUpdate(({x, y, translationX, translationY}) => {
      const {horizontal: sidesX, vertical: sidesY} = sidesAtStart.value;
      const [distanceX, distanceY] = [translationX / width, translationY / height];
      // Find the dragged sides by the position where the drag started.
      const [startX, startY] = [x / width - distanceX, y / height - distanceY];
      horizontal.set(moveSides(sidesX, getDraggedSide(sidesX, startX), distanceX));
      vertical.set(moveSides(sidesY, getDraggedSide(sidesY, startY), distanceY));
    });

  const frameStyle = useAnimatedStyle(() => ({
    left: horizontal.value[0] * width,
    top: vertical.value[0] * height,
    width: (horizontal.value[1] - horizontal.value[0]) * width,
    height: (vertical.value[1] - vertical.value[0]) * height,
  }));

  useImperativeHandle(ref, () => ({
    getArea: () => {
      const [left, right] = horizontal.get();
      const [top, bottom] = vertical.get();
      return {
        originX: Math.floor(left * photo.width),
        originY: Math.floor(top * photo.height),
        width: Math.floor((right - left) * photo.width),
        height: Math.floor((bottom - top) * photo.height),
      };
    },
  }));

  return (
    <GestureDetector gesture={drag}>
      <View style={[styles.photo, size]} testID="freeFrame">
        {children}
        <Animated.View style={[styles.frame, frameStyle]}>
          <CutoutOverlay color={Colors.black54} borderWidth={1} />
          {CORNERS.map(corner => (
            <View key={Object.keys(corner).join()} style={[styles.corner, corner]} />
          ))}
        </Animated.View>
      </View>
    </GestureDetector>
  );
};

const CORNERS = [
  {top: 0, left: 0, borderTopWidth: 4, borderLeftWidth: 4},
  {top: 0, right: 0, borderTopWidth: 4, borderRightWidth: 4},
  {bottom: 0, left: 0, borderBottomWidth: 4, borderLeftWidth: 4},
  {bottom: 0, right: 0, borderBottomWidth: 4, borderRightWidth: 4},
];

const styles = StyleSheet.create({
  photo: {margin: 'auto', overflow: 'hidden'},
  frame: {position: 'absolute', borderWidth: 1, borderColor: Colors.white},
  corner: {position: 'absolute', width: 24, height: 24, borderColor: Colors.white},
});
