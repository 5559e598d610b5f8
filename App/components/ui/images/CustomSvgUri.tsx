import {logEvent} from 'App/analytics/logEvent';
import {Image, type ImageStyle} from 'expo-image';
import type {ColorValue, StyleProp} from 'react-native';

type CustomSvgUriProps = {
  uri?: string | null;
  width?: number | `${number}%`;
  height?: number | `${number}%`;
  /** Colours the whole drawing. */
  fill?: ColorValue;
  style?: StyleProp<ImageStyle>;
  accessibilityLabel?: string;
  testID?: string;
};

/** A vector picture from an address, drawn as a picture: nothing in it can run or load more. */
export const CustomSvgUri = ({uri, width, height, fill, style, ...image}: CustomSvgUriProps) => (
  <Image
    {...image}
    accessibilityLabel={image.accessibilityLabel ?? ''}
    source={uri}
    style={[{width, height}, style]}
    contentFit="contain"
    tintColor={fill as string | undefined}
    onError={() => logEvent('svg_uri_image_error', {external: {image: uri}})}
  />
);
