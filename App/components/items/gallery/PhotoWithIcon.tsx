import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {STRETCHED_ASPECT_RATIO} from 'App/theme/ApplicationStyles';
import type {ComponentProps, ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

type PhotoWithIconProps = Omit<
  ComponentProps<typeof ImageWithErrorHandler>,
  'source' | 'children'
> & {
  uri?: string;
  isStretched?: boolean;
  /** Icon in the middle of the photo that shows what a press opens. */
  children: ReactNode;
};

/** Page of a gallery that opens something else than a photo, such as a video. */
export const PhotoWithIcon = ({
  uri,
  isStretched,
  style,
  children,
  ...props
}: PhotoWithIconProps) => (
  <ImageWithErrorHandler
    {...props}
    source={{uri}}
    style={[styles.photo, isStretched && styles.stretched, style]}
  >
    <View style={styles.cover}>{children}</View>
  </ImageWithErrorHandler>
);

const styles = StyleSheet.create({
  photo: {width: '100%', aspectRatio: 1},
  stretched: {aspectRatio: STRETCHED_ASPECT_RATIO},
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
