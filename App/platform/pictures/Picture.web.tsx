import {domElement} from 'App/platform/domElement';
import {InListContext} from 'App/platform/scrolling/listScroll.web';
import {type Ref, useContext, useEffect, useEffectEvent, useId} from 'react';
import {StyleSheet} from 'react-native';
import type {PictureProps} from './Picture';

const Tint = ({id, color}: {id: string; color: string}) => (
  <svg width={0} height={0} style={{position: 'absolute'}} aria-hidden>
    <filter id={id}>
      <feFlood floodColor={color} />
      <feComposite in2="SourceAlpha" operator="in" />
    </filter>
  </svg>
);

const fadeIn = (image: HTMLImageElement, transition: PictureProps['transition']) => {
  const duration = typeof transition === 'object' ? transition?.duration : transition;
  if (duration) {
    image.animate({opacity: [0, 1]}, duration);
  }
};

/**
 * Browser image in a box that gets its size only from the style, as on a phone. `cachePolicy` has
 * no effect, because the server decides how long browsers cache an image.
 */
export const Picture = (props: PictureProps & {ref?: Ref<HTMLElement>}) => {
  const {ref, style, testID, contentFit = 'cover', blurRadius, transition} = props;
  // In browsers, bundled images have a URL too.
  const address = (props.source as {uri?: string} | undefined)?.uri;
  const tintColor = props.tintColor || StyleSheet.flatten(style)?.tintColor;
  // Load images in lists eagerly. An image that is in the browser's cache then appears together
  // with its row.
  const isInList = useContext(InListContext);
  // Each image needs its own filter. A shared filter wouldn't work while its screen is hidden.
  const tint = useId();

  const reportStart = useEffectEvent(() => props.onLoadStart?.());
  useEffect(() => {
    if (address) {
      reportStart();
    }
  }, [address]);

  const image = address && (
    <img
      // Use a new element for each URL. Otherwise, the previous image would stay until the new one
      // has loaded.
      key={address}
      src={address}
      // Without a text, a screen reader would read the file name.
      alt={props.accessibilityLabel ?? ''}
      decoding="async"
      loading={isInList ? 'eager' : 'lazy'}
      // Don't let the mouse drag the image itself. Otherwise, users couldn't swipe to the next
      // image with the mouse.
      draggable={false}
      style={{
        position: 'absolute',
        inset: 0,
        width: '100%',
        height: '100%',
        objectFit: contentFit,
        filter: [tintColor && `url(#${tint})`, blurRadius && `blur(${blurRadius}px)`]
          .filter(Boolean)
          .join(' '),
      }}
      onLoad={({currentTarget}) => {
        const {currentSrc: url, naturalWidth: width, naturalHeight: height} = currentTarget;
        fadeIn(currentTarget, transition);
        props.onLoad?.({cacheType: 'none', source: {url, width, height, mediaType: null}});
        props.onLoadEnd?.();
      }}
      onError={({currentTarget}) => {
        // Hide the browser's icon for a broken image.
        currentTarget.style.opacity = '0';
        props.onError?.({error: `Failed to load image from url: ${address}`});
        props.onLoadEnd?.();
      }}
    />
  );
  return domElement('div', {
    ref,
    testID,
    style: [styles.place, style],
    children: (
      <>
        {tintColor && <Tint id={tint} color={tintColor as string} />}
        {image}
      </>
    ),
  });
};

const styles = StyleSheet.create({
  // The default layout of a `View`.
  place: {
    position: 'relative',
    zIndex: 0,
    flexShrink: 0,
    minWidth: 0,
    minHeight: 0,
    boxSizing: 'border-box',
    borderWidth: 0,
    borderStyle: 'solid',
    overflow: 'hidden',
  },
});
