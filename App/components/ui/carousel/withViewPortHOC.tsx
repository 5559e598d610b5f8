import {TimeDelay} from 'App/config/TimeDelay';
import type {Orientation} from 'App/helpers/hooks/orientation';
import {type ComponentType, type Ref, useEffect, useEffectEvent, useRef} from 'react';
import {View} from 'react-native';

/**
 * With `scrollY`, a component counts as visible once the user has scrolled this many pixels past its
 * `position`.
 */
export const BUTTON_HEIGHT = 200;

type ViewPortProps = {
  screen?: Orientation['screen'];
  /** Called once, when the component first becomes visible. */
  onChangeVisible?: () => void;
  /**
   * Scroll offset of the page. If undefined, the component counts as visible once all of it is on
   * the screen.
   */
  scrollY?: {readonly value: number};
  onRef?: Ref<unknown>;
};

type ViewPosition = {
  /** Top and bottom edge on the screen. */
  top: number;
  bottom: number;
  /** Compared with the page's scroll offset. */
  position: number;
};

export const isInViewPort = (
  {top, bottom, position}: ViewPosition,
  screenHeight: number,
  scrollY?: number,
) =>
  scrollY === undefined
    ? // Ignore a view before its layout, when its position and height are still 0.
      bottom !== 0 && top >= 0 && bottom <= screenHeight
    : scrollY >= position + BUTTON_HEIGHT;

/**
 * Checks every second whether the user has scrolled to the component. Calls `onChangeVisible` once
 * it is visible, and then stops checking.
 */
export const withViewPortHOC =
  <Props extends object>(Component: ComponentType<Props>) =>
  (props: Props & ViewPortProps) => {
    const view = useRef<View>(null);
    const layoutY = useRef(0);
    const {screen, scrollY, onRef, onChangeVisible} = props;

    const checkVisibility = useEffectEvent((stop: () => void) => {
      view.current?.measure((_x, _y, _width, height, _pageX, pageY) => {
        const measured = {
          top: pageY,
          bottom: pageY + height,
          position: layoutY.current + pageY,
        };
        if (isInViewPort(measured, screen?.height ?? 0, scrollY?.value)) {
          stop();
          onChangeVisible?.();
        }
      });
    });
    useEffect(() => {
      const watch = setInterval(
        () => checkVisibility(() => clearInterval(watch)),
        TimeDelay.delay1000,
      );
      return () => clearInterval(watch);
    }, []);

    return (
      <View
        ref={view}
        collapsable={false}
        onLayout={({nativeEvent: {layout}}) => {
          layoutY.current = layout.y;
        }}
      >
        <Component {...props} ref={onRef} />
      </View>
    );
  };
