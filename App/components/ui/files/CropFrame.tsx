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

const WHOLE: Sides = [0, 1];
const LEAST = 0.15;

/**
 * Returns which side the user drags: the nearest one, or both if they touch the middle of the
 * frame.
 */
const getGrip = ([from, to]: Sides, place: number) => {
  'worklet';
  const part = (place - from) / (to - from);
  if (part < 1 / 3) {
    return 'from';
  }
  return part > 2 / 3 ? 'to' : 'both';
};

const move = ([from, to]: Sides, grip: ReturnType<typeof getGrip>, by: number): Sides => {
  'worklet';
  if (grip === 'from') {
    return [Math.max(0, Math.min(from + by, to - LEAST)), to];
  }
  if (grip === 'to') {
    return [from, Math.min(1, Math.max(to + by, from + LEAST))];
  }
  const shift = Math.max(-from, Math.min(by, 1 - to));
  return [from + shift, to + shift];
};

/**
 * Crop frame of any shape. Users drag its corners and sides to resize it, or its middle to move it.
 */
export const CropFrame = ({ref, photo, size, children}: CropFrameProps) => {
  const {width, height} = size;
  const across = useSharedValue(WHOLE);
  const down = useSharedValue(WHOLE);
  const start = useSharedValue({across: WHOLE, down: WHOLE});

  const drag = Gesture.Pan()
    .onStart(() => {
      start.set({across: across.value, down: down.value});
    })
    .onUpdate(({x, y, translationX, translationY}) => {
      const {across: sides, down: ends} = start.value;
      const [byX, byY] = [translationX / width, translationY / height];
      across.set(move(sides, getGrip(sides, x / width - byX), byX));
      down.set(move(ends, getGrip(ends, y / height - byY), byY));
    });

  const frame = useAnimatedStyle(() => ({
    left: across.value[0] * width,
    top: down.value[0] * height,
    width: (across.value[1] - across.value[0]) * width,
    height: (down.value[1] - down.value[0]) * height,
  }));

  useImperativeHandle(ref, () => ({
    getArea: () => {
      const [left, right] = across.get();
      const [top, bottom] = down.get();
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
        <Animated.View style={[styles.frame, frame]}>
          <CutoutOverlay color={Colors.black54} borderWidth={1} />
          {CORNERS.map(place => (
            <View key={Object.keys(place).join()} style={[styles.corner, place]} />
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
