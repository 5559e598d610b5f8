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
 * In pixels per millisecond. After a faster release, the page changes no matter how far the user
 * has dragged it.
 */
const FLICK_SPEED = 0.1;
/** In milliseconds. If the pointer stops for this long before the release, its speed is ignored. */
const PAUSE = 100;
/**
 * Slows down a drag beyond the first or last page: the row moves only by this fraction of the
 * distance.
 */
const RESISTANCE = 0.3;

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

/** Row of pages for browsers. Users change the page with a swipe, the mouse or the arrow keys. */
export const Pager = ({slot, count, isLooped, onNear, ...props}: PagerProps) => {
  const press = useRef<Press>(undefined);
  /** Position of the row in pages while the user drags it, otherwise undefined. */
  const [position, setPosition] = useState<number>();
  const currentPage = useFocusOnCurrentPage(props.isMoving);

  const keepInside = (target: number) =>
    isLooped ? target : Math.max(0, Math.min(target, count - 1));

  const handlePointerDown = (event: PointerEvent) => {
    const {isPrimary, button, currentTarget, target, clientX: x, timeStamp: time} = event;
    // Ignore events from outside the row. React also passes on events from a sheet or video player
    // that a page has opened in a portal.
    if (isPrimary && button === 0 && currentTarget.contains(target as Node)) {
      press.current = {startX: x, x, time, speed: 0};
    }
  };

  const handlePointerMove = (event: PointerEvent<HTMLElement>) => {
    const {currentTarget: row, clientX: x, timeStamp: time} = event;
    const {current: activePress} = press;
    if (!activePress) {
      return;
    }
    const distance = activePress.startX - x;
    const latestSpeed = (activePress.x - x) / Math.max(1, time - activePress.time);
    // Average speed, in which the latest movements count most.
    activePress.speed = (activePress.speed + latestSpeed) / 2;
    activePress.x = x;
    activePress.time = time;

    if (!activePress.drag) {
      if (Math.abs(distance) < DRAG_DISTANCE) {
        return;
      }
      const {width} = row.getBoundingClientRect();
      const start = getPosition(row, width) - distance / width;
      activePress.drag = {width, slot, position: start, movedPages: 0, nearest: slot};
      row.setPointerCapture(event.pointerId);
      ignoreNextClick();
      props.onDragStart();
    }
    const {drag} = activePress;
    drag.movedPages = distance / drag.width;
    const target = drag.position + drag.movedPages;
    const targetInside = keepInside(target);
    setPosition(targetInside + (target - targetInside) * RESISTANCE);
    changePage(drag, Math.round(drag.movedPages));
  };

  /** Changes at most one page per drag, however far or fast the user drags. */
  const changePage = (drag: Drag, pages: number) => {
    const nearest = keepInside(drag.slot + Math.max(-1, Math.min(pages, 1)));
    if (nearest !== drag.nearest) {
      drag.nearest = nearest;
      onNear(nearest);
    }
  };

  const handlePointerUp = ({timeStamp}: PointerEvent) => {
    const {current: endedPress} = press;
    press.current = undefined;
    if (!endedPress?.drag) {
      return;
    }
    const {drag, time, speed} = endedPress;
    const isFlick = Math.abs(speed) > FLICK_SPEED && timeStamp - time < PAUSE;
    const roundInDirection = speed > 0 ? Math.ceil : Math.floor;
    const round = isFlick ? roundInDirection : Math.round;
    setPosition(undefined);
    changePage(drag, round(drag.movedPages));
    props.onDragEnd?.();
  };

  const keys = useArrowKeys(step => {
    props.onDragStart();
    onNear(keepInside(slot + step));
    props.onDragEnd?.();
  });

  return (
    <div
      style={{
        ...styles.row,
        transform: `translateX(${-100 * (position ?? slot)}%)`,
        transitionDuration: position === undefined ? `${MOVE_TIME}ms` : '0s',
        touchAction: props.canSwipe ? 'pan-y pinch-zoom' : undefined,
      }}
      data-testid="carouselScroll"
      {...(props.canSwipe && {
        onPointerDown: handlePointerDown,
        onPointerMove: handlePointerMove,
        onPointerUp: handlePointerUp,
        onPointerCancel: handlePointerUp,
        onPointerLeave: handlePointerUp,
        ...keys,
        // Pause autoplay while an element on a page has the keyboard focus.
        onFocus: ({target, currentTarget}) =>
          props.onHold(target !== currentTarget && target.matches(':focus-visible')),
        onBlur: () => props.onHold(false),
        // Browsers would drag the picture under the pointer instead of the row.
        onDragStart: event => event.preventDefault(),
      })}
    >
      {props.pages.map(({index, content, ...page}, order) => (
        <div
          key={index}
          ref={page.slot === slot ? currentPage : undefined}
          // Without `left`, the page would be at position `order` of the row.
          style={{...styles.page, left: `${(page.slot - order) * 100}%`}}
          // Prevent keyboard focus on hidden pages, because browsers would scroll to the focused
          // page. While the row moves, no page is inert, so that the user can drag any of them.
          inert={!props.isMoving && page.slot !== slot}
        >
          {content}
        </div>
      ))}
      {props.isMoving && position === undefined && (
        <Timer key={slot} delay={MOVE_TIME} onEnd={() => props.onScrollEnd(slot)} />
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
