import {Picture, type PictureProps} from 'App/platform/pictures/Picture';

type CachingImageProps = Omit<PictureProps, 'source'> & {
  source: {uri: string};
  /** Called with the URL once the picture is loaded and can be shown without a delay. */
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
