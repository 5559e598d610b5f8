import {Picture, type PictureProps} from 'App/platform/pictures/Picture';

type CachingImageProps = Omit<PictureProps, 'source'> & {
  source: {uri: string};
  /** The picture of this address is there and can be shown without a gap. */
  onSourceLoaded?: (uri: string) => void;
};

export const CachingImage = ({source, onSourceLoaded, ...image}: CachingImageProps) => (
  <Picture
    cachePolicy="memory-disk"
    {...image}
    source={source}
    onLoad={event => {
      image.onLoad?.(event);
      onSourceLoaded?.(source.uri);
    }}
  />
);
