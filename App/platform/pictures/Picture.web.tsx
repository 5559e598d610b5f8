import {domElement} from 'App/platform/domElement';
import {InListContext} from 'App/platform/scrolling/listScroll.web';
import {type Ref, useContext, useEffect, useEffectEvent, useId} from 'react';
import {StyleSheet} from 'react-native';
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

/**
 * The browser's own image, in a box whose size comes from the style alone, as on a phone. The browser keeps
 * pictures for as long as their server says, whatever `cachePolicy` the app gives.
 */
export const Picture = (props: PictureProps & {ref?: Ref<HTMLElement>}) => {
  const {ref, style, testID, contentFit = 'cover', blurRadius, transition} = props;
  // In a browser packaged pictures have an address, too.
  const address = (props.source as {uri?: string} | undefined)?.uri;
  const tintColor = props.tintColor || StyleSheet.flatten(style)?.tintColor;
  // Loaded eagerly, a picture that the browser has already appears together with its row, not a moment later.
  const isInList = useContext(InListContext);
  // Each picture has its own filter: a shared one wouldn't work while the screen that holds it is hidden.
  const tint = useId();

  const reportStart = useEffectEvent(() => props.onLoadStart?.());
  useEffect(() => {
    if (address) {
      reportStart();
    }
  }, [address]);

  const image = address && (
    <img
      // Until another picture is there, the element would show the one before.
      key={address}
      src={address}
      // Without a text a screen reader would read the file's name.
      alt={props.accessibilityLabel ?? ''}
      decoding="async"
      loading={isInList ? 'eager' : 'lazy'}
      // The mouse would drag the picture itself instead of turning the page.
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
        const duration = typeof transition === 'object' ? transition?.duration : transition;
        if (duration) {
          currentTarget.animate({opacity: [0, 1]}, duration);
        }
        props.onLoad?.({cacheType: 'none', source: {url, width, height, mediaType: null}});
        props.onLoadEnd?.();
      }}
      onError={({currentTarget}) => {
        // The browser would draw its sign of a broken picture.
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
  // As a view is laid out.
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
