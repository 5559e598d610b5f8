import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import type {ComponentProps} from 'react';
import {StyleSheet} from 'react-native';

type ImagePreviewProps = Pick<
  ComponentProps<typeof ImageWithErrorHandler>,
  'resizeMode' | 'isRounded' | 'withCacheParams' | 'withoutStub' | 'accessibilityLabel' | 'testID'
> & {
  uri: string;
  index: number;
  /** If undefined, a press goes to the element around the photo. */
  onPress?: (index: number) => void;
  imageStyle?: ComponentProps<typeof ImageWithErrorHandler>['style'];
  imageContainerStyle?: ComponentProps<typeof ImageWithErrorHandler>['containerStyle'];
};

export const ImagePreview = (props: ImagePreviewProps) => {
  const {uri, index, onPress, imageStyle, imageContainerStyle, ...image} = props;
  return (
    <ImageWithErrorHandler
      {...image}
      source={{uri}}
      style={[styles.photo, imageStyle]}
      containerStyle={imageContainerStyle}
      onPress={onPress && (() => onPress(index))}
    />
  );
};

const styles = StyleSheet.create({photo: {width: '100%', aspectRatio: 1}});
