import {type ComponentType, type Ref, type RefObject, useImperativeHandle, useRef} from 'react';
import type {ImageSwiperHandle} from './ImageSwiper';
import type {VideoCoverHandle} from './VideoCover';

export type VideoCoverControls = Pick<VideoCoverHandle, 'playVideo' | 'stopVideo'>;

type VideoCoverRefs = {
  onImageSwiperRef: RefObject<ImageSwiperHandle | null>;
  onVideoRef: RefObject<VideoCoverHandle | null>;
};

/** Lets a list play the cover video of a card or row. */
export const withVideoCoverControls =
  <Props extends object>(Component: ComponentType<Props & VideoCoverRefs>) =>
  ({ref, ...props}: Props & {ref?: Ref<VideoCoverControls>}) => {
    const onImageSwiperRef = useRef<ImageSwiperHandle>(null);
    const onVideoRef = useRef<VideoCoverHandle>(null);
    useImperativeHandle(ref, () => ({
      playVideo: onEnd => {
        const gallery = onImageSwiperRef.current;
        const video = onVideoRef.current;
        if (gallery && video) {
          gallery.handleStartVideo();
          video.playVideo(onEnd);
        } else if (gallery) {
          // `true` reports that the item has no cover video. The list then plays the next one.
          const playNextVideo = onEnd?.(true);
          playNextVideo?.();
        }
      },
      stopVideo: isByList => onVideoRef.current?.stopVideo(isByList),
    }));
    return (
      <Component
        {...(props as unknown as Props)}
        onImageSwiperRef={onImageSwiperRef}
        onVideoRef={onVideoRef}
      />
    );
  };
