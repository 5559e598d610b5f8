import {logEvent} from 'App/analytics/logEvent';
import {Picture} from 'App/platform/pictures/Picture';
import type {ColorValue, ImageStyle, StyleProp} from 'react-native';
import {getAddress, useRetriedSource} from './useRetriedSource';

type CustomSvgUriProps = {
  uri?: string | null;
  width?: number | `${number}%`;
  height?: number | `${number}%`;
  /** Replaces all colours of the picture. */
  fill?: ColorValue;
  style?: StyleProp<ImageStyle>;
  accessibilityLabel?: string;
  testID?: string;
};

/** SVG from a URL. Rendered as an image, so it can't run scripts or load other files. */
export const CustomSvgUri = ({uri, width, height, fill, style, ...image}: CustomSvgUriProps) => {
  const {source, isBroken, handleError, connectionWatch} = useRetriedSource(
    {uri: uri ?? undefined},
    {withoutStub: true},
  );
  return (
    <>
      <Picture
        {...image}
        source={source}
        style={[{width, height}, style]}
        contentFit="contain"
        tintColor={fill as string | undefined}
        onError={event => {
          handleError(event);
          // Log an error only for the first attempt, which uses the original URL.
          if (!isBroken && getAddress(source) === uri) {
            logEvent('svg_uri_image_error', {external: {image: uri}});
          }
        }}
      />
      {connectionWatch}
    </>
  );
};
