import {logEvent} from 'App/analytics/logEvent';
import {Picture} from 'App/platform/pictures/Picture';
import type {ColorValue, ImageStyle, StyleProp} from 'react-native';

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
  <Picture
    {...image}
    source={{uri}}
    style={[{width, height}, style]}
    contentFit="contain"
    tintColor={fill as string | undefined}
    onError={() => logEvent('svg_uri_image_error', {external: {image: uri}})}
  />
);
