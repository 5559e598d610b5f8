import {TimeDelay} from 'App/config/TimeDelay';
import type {Orientation} from 'App/helpers/hooks/orientation';
import {type ComponentType, type Ref, useEffect, useEffectEvent, useRef} from 'react';
import {View} from 'react-native';

/** How far a page must have scrolled past the top of a watched view. */
export const BUTTON_HEIGHT = 200;

type ViewPortProps = {
  /** Comes from `useOrientation`. */
  screen?: Orientation['screen'];
  /** Called once, when the view first comes into sight. */
  onChangeVisible?: () => void;
  /** How far the page has scrolled; without it the view must be on the screen as a whole. */
  scrollY?: {readonly value: number};
  onRef?: Ref<unknown>;
};

type Place = {top: number; bottom: number; position: number};

export const isInViewPort = (
  {top, bottom, position}: Place,
  screenHeight: number,
  scrollY?: number,
) =>
  scrollY === undefined
    ? bottom !== 0 && top >= 0 && bottom <= screenHeight
    : scrollY >= position + BUTTON_HEIGHT;

/** Tells a component's owner when its user has reached it. */
export const withViewPortHOC =
  <Props extends object>(Component: ComponentType<Props>) =>
  (props: Props & ViewPortProps) => {
    const view = useRef<View>(null);
    const place = useRef(0);
    const {screen, scrollY, onRef, onChangeVisible} = props;

    const look = useEffectEvent((stop: () => void) => {
      view.current?.measure((_x, _y, _width, height, _pageX, pageY) => {
        const measured = {
          top: pageY,
          bottom: pageY + height,
          position: place.current + pageY,
        };
        if (isInViewPort(measured, screen?.height ?? 0, scrollY?.value)) {
          stop();
          onChangeVisible?.();
        }
      });
    });
    useEffect(() => {
      const watch = setInterval(() => look(() => clearInterval(watch)), TimeDelay.delay1000);
      return () => clearInterval(watch);
    }, []);

    return (
      <View
        ref={view}
        collapsable={false}
        onLayout={({nativeEvent: {layout}}) => {
          place.current = layout.y;
        }}
      >
        <Component {...props} ref={onRef} />
      </View>
    );
  };
