import {type Ref, useEffect, useEffectEvent} from 'react';
import {StyleSheet} from 'react-native';
import {domElement} from './domElement';
import type {PictureProps} from './Picture';

/** Paints whatever an element shows in one colour. */
const Tint = ({id, color}: {id: string; color: string}) => (
  <svg width={0} height={0} style={{position: 'absolute'}} aria-hidden>
    <filter id={id}>
      <feFlood floodColor={color} />
      <feComposite in2="SourceAlpha" operator="in" />
    </filter>
  </svg>
);

/** A browser keeps pictures for as long as their server says, whatever the app asks for. */
export const Picture = ({
  source,
  contentFit = 'cover',
  blurRadius,
  tintColor,
  transition,
  accessibilityLabel,
  onError,
  onLoad,
  onLoadEnd,
  onLoadStart,
  ref,
  style,
  testID,
}: PictureProps & {ref?: Ref<HTMLImageElement>}) => {
  // In a browser packaged pictures have an address, too.
  const address = (source as {uri?: string} | undefined)?.uri || undefined;
  const reportStart = useEffectEvent(() => onLoadStart?.());
  useEffect(() => {
    if (address) {
      reportStart();
    }
  }, [address]);

  const tint = tintColor && `tint${tintColor.replace(/\W/g, '-')}`;
  const picture = domElement('img', {
    ref,
    testID,
    // Until another picture is there, the element would show the one before.
    key: address,
    src: address,
    // Without a text a screen reader would read the file's name.
    alt: accessibilityLabel ?? '',
    decoding: 'async',
    loading: 'lazy',
    // The mouse would carry the picture off instead of turning the page.
    draggable: false,
    style: [
      styles.picture,
      {objectFit: contentFit},
      !!blurRadius && {filter: `blur(${blurRadius}px)`},
      !!tint && {filter: `url(#${tint})`},
      style,
      !address && styles.missing,
    ],
    onLoad: ({currentTarget}: {currentTarget: HTMLImageElement}) => {
      const {currentSrc: url, naturalWidth: width, naturalHeight: height} = currentTarget;
      const duration = typeof transition === 'object' ? transition?.duration : transition;
      if (duration) {
        currentTarget.animate({opacity: [0, 1]}, duration);
      }
      onLoad?.({cacheType: 'none', source: {url, width, height, mediaType: null}});
      onLoadEnd?.();
    },
    onError: ({currentTarget}: {currentTarget: HTMLImageElement}) => {
      // The browser would draw its sign of a broken picture.
      currentTarget.style.opacity = '0';
      onError?.({error: `Failed to load image from url: ${address}`});
      onLoadEnd?.();
    },
  });
  return tint ? (
    <>
      <Tint id={tint} color={tintColor} />
      {picture}
    </>
  ) : (
    picture
  );
};

const styles = StyleSheet.create({
  // As a view is laid out, not as a picture in a text.
  picture: {
    position: 'relative',
    zIndex: 0,
    display: 'flex',
    boxSizing: 'border-box',
    flexShrink: 0,
    minWidth: 0,
    minHeight: 0,
    borderWidth: 0,
    borderStyle: 'solid',
  },
  // The browser would frame its place.
  missing: {opacity: 0},
});
