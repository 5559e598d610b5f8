import {logEvent} from 'App/analytics/logEvent';
import {Picture} from 'App/platform/pictures/Picture';
import type {ColorValue, ImageStyle, StyleProp} from 'react-native';
import {getAddress, useRetriedSource} from './useRetriedSource';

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
export const CustomSvgUri = ({uri, width, height, fill, style, ...image}: CustomSvgUriProps) => {
  const {source, isBroken, handleError, watch} = useRetriedSource({uri: uri ?? undefined}, true);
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
          // Once for all attempts: the second has an address of its own.
          if (!isBroken && getAddress(source) === uri) {
            logEvent('svg_uri_image_error', {external: {image: uri}});
          }
        }}
      />
      {watch}
    </>
  );
};
