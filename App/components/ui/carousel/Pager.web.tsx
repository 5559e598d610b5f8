import {ignoreNextClick} from 'App/platform/pointing/ignoreNextClick.web';
import {useArrowKeys} from 'App/platform/useArrowKeys';
import {type CSSProperties, type PointerEvent, useEffect, useRef, useState} from 'react';
import type {PagerProps} from './Pager';
import {Timer} from './Timer';

type Drag = {
  /** Width of the carousel in pixels. */
  width: number;
  /** Slot at the start of the drag. */
  slot: number;
  /** Position of the row in pages, without the movement of this drag. */
  position: number;
  /** Distance that the pointer has moved, in pages. */
  movedPages: number;
  /** Slot that was last reported with `onNear`. */
  nearest: number;
};

type Press = {
  startX: number;
  x: number;
  time: number;
  /** In pixels per millisecond. */
  speed: number;
  /** Set once the pointer has moved far enough to drag the page. */
  drag?: Drag;
};

/** In pixels. A shorter movement is a press. */
const DRAG_DISTANCE = 10;
const MOVE_TIME = 300;
/**
 * In pixels per millisecond. After a faster release, the row moves on in the same direction, no
 * matter how far the user has dragged it.
 */
const FLICK_SPEED = 0.1;
/** In milliseconds. If the pointer stops for this long before the release, its speed is ignored. */
const PAUSE = 100;
/**
 * Slows down a drag beyond the first or last page: the row moves only by this fraction of the
 * distance.
 */
const RESISTANCE = 0.3;

/** Returns the row's current position in pages. During an animation, this is a fraction. */
const getPosition = (row: HTMLElement, width: number) =>
  -new DOMMatrix(getComputedStyle(row).transform).m41 / width;

/**
 * Keeps the keyboard focus on the visible page when the page changes. Returns a ref for this page.
 */
const useFocusOnCurrentPage = (isMoving: boolean) => {
  const currentPage = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const {current: page} = currentPage;
    const row = page?.parentElement;
    const focused = document.activeElement;
    if (!row?.contains(focused)) {
      return;
    }
    if (document.body.matches('.pressed')) {
      // After a press, move the focus to the row. Otherwise the space key would press a banner
      // instead of scrolling the screen. The arrow keys still change the page.
      if (isMoving) {
        // Set `tabIndex` only now, because screen readers stop at every focusable element.
        row.tabIndex = -1;
        row.focus({preventScroll: true});
      }
    } else if (!page?.contains(focused)) {
      // Move the focus to the new page. Otherwise the focus would be lost when the row stops,
      // because the previous page becomes inert.
      page?.querySelector<HTMLElement>('[tabindex="0"]')?.focus({preventScroll: true});
    }
    // Browsers scroll the row's container to a focused page. Undo this, because the row moves the
    // page into view with its own animation.
    row.parentElement?.scrollTo(0, 0);
  });
  return currentPage;
};

const keepInside = (position: number, {isLooped, count}: Pick<PagerProps, 'count' | 'isLooped'>) =>
  isLooped ? position : Math.max(0, Math.min(position, count - 1));

const trackPointer = (press: Press, x: number, time: number) => {
  const latestSpeed = (press.x - x) / Math.max(1, time - press.time);
  // Average speed, in which the latest movements count most.
  press.speed = (press.speed + latestSpeed) / 2;
  press.x = x;
  press.time = time;
};

/**
 * Returns by how many pages the row moves when the user lets go. After a flick, it always moves on
 * to the next page in that direction.
 */
const getFinalPages = ({speed, time}: Press, movedPages: number, releaseTime: number) => {
  const isFlick = Math.abs(speed) > FLICK_SPEED && releaseTime - time < PAUSE;
  if (!isFlick) {
    return Math.round(movedPages);
  }
  return speed > 0 ? Math.ceil(movedPages) : Math.floor(movedPages);
};

const useDrag = ({slot, onNear, ...props}: PagerProps) => {
  const press = useRef<Press>(undefined);
  /** Position of the row in pages while the user drags it, otherwise undefined. */
  const [position, setPosition] = useState<number>();

  const onPointerDown = (event: PointerEvent) => {
    const {isPrimary, button, currentTarget, target, clientX: x, timeStamp: time} = event;
    // Ignore events from outside the row. React also passes on events from a sheet or video player
    // that a page has opened in a portal.
    if (isPrimary && button === 0 && currentTarget.contains(target as Node)) {
      press.current = {startX: x, x, time, speed: 0};
    }
  };

  const startDrag = (event: PointerEvent<HTMLElement>, distance: number): Drag => {
    const {currentTarget: row, pointerId} = event;
    const {width} = row.getBoundingClientRect();
    const start = getPosition(row, width) - distance / width;
    row.setPointerCapture(pointerId);
    ignoreNextClick();
    props.onDragStart();
    return {width, slot, position: start, movedPages: 0, nearest: slot};
  };

  /** Changes at most one page per drag, however far or fast the user drags. */
  const changePage = (drag: Drag, pages: number) => {
    const nearest = keepInside(drag.slot + Math.max(-1, Math.min(pages, 1)), props);
    if (nearest !== drag.nearest) {
      drag.nearest = nearest;
      onNear(nearest);
    }
  };

  const onPointerMove = (event: PointerEvent<HTMLElement>) => {
    const {current: activePress} = press;
    if (!activePress) {
      return;
    }
    trackPointer(activePress, event.clientX, event.timeStamp);
    const distance = activePress.startX - event.clientX;
    if (!activePress.drag) {
      if (Math.abs(distance) < DRAG_DISTANCE) {
        return;
      }
      activePress.drag = startDrag(event, distance);
    }
    const {drag} = activePress;
    drag.movedPages = distance / drag.width;
    const target = drag.position + drag.movedPages;
    const targetInside = keepInside(target, props);
    setPosition(targetInside + (target - targetInside) * RESISTANCE);
    changePage(drag, Math.round(drag.movedPages));
  };

  const endPress = ({timeStamp}: PointerEvent) => {
    const {current: endedPress} = press;
    press.current = undefined;
    if (endedPress?.drag) {
      const {drag} = endedPress;
      setPosition(undefined);
      changePage(drag, getFinalPages(endedPress, drag.movedPages, timeStamp));
      props.onDragEnd?.();
    }
  };

  const pointerHandlers = {
    onPointerDown,
    onPointerMove,
    onPointerUp: endPress,
    onPointerCancel: endPress,
    onPointerLeave: endPress,
  };
  return {position, pointerHandlers};
};

export const Pager = (props: PagerProps) => {
  const {slot: currentSlot, onNear} = props;
  const {position, pointerHandlers} = useDrag(props);
  const currentPage = useFocusOnCurrentPage(props.isMoving);

  const keys = useArrowKeys(step => {
    props.onDragStart();
    onNear(keepInside(currentSlot + step, props));
    props.onDragEnd?.();
  });

  return (
    <div
      style={{
        ...styles.row,
        transform: `translateX(${-100 * (position ?? currentSlot)}%)`,
        transitionDuration: position === undefined ? `${MOVE_TIME}ms` : '0s',
        touchAction: props.canSwipe ? 'pan-y pinch-zoom' : undefined,
      }}
      data-testid="carouselScroll"
      {...(props.canSwipe && {
        ...pointerHandlers,
        ...keys,
        // Pause autoplay while an element on a page has the keyboard focus.
        onFocus: ({target, currentTarget}) =>
          props.onKeyboardFocusChange(target !== currentTarget && target.matches(':focus-visible')),
        onBlur: () => props.onKeyboardFocusChange(false),
        // Browsers would drag the picture under the pointer instead of the row.
        onDragStart: event => event.preventDefault(),
      })}
    >
      {props.pages.map(({index, slot, content}, defaultSlot) => (
        <div
          key={index}
          ref={slot === currentSlot ? currentPage : undefined}
          // Only some pages are rendered, so they would all be at the start of the row. Move each
          // page to its own slot.
          style={{...styles.page, left: `${(slot - defaultSlot) * 100}%`}}
          // Prevent keyboard focus on hidden pages, because browsers would scroll to the focused
          // page. While the row moves, no page is inert, so that the user can drag any of them.
          inert={!props.isMoving && slot !== currentSlot}
        >
          {content}
        </div>
      ))}
      {props.isMoving && position === undefined && (
        <Timer key={currentSlot} delay={MOVE_TIME} onEnd={() => props.onScrollEnd(currentSlot)} />
      )}
    </div>
  );
};

const styles = {
  row: {
    display: 'flex',
    flex: '1 0 auto',
    transitionProperty: 'transform',
    transitionTimingFunction: 'cubic-bezier(0.22, 0.61, 0.36, 1)',
    // Prevents text selection while the user drags with the mouse. Safari needs the prefixed
    // property.
    userSelect: 'none',
    WebkitUserSelect: 'none',
  },
  page: {
    display: 'flex',
    flexDirection: 'column',
    flexShrink: 0,
    position: 'relative',
    width: '100%',
  },
} satisfies Record<string, CSSProperties>;
