import {ignoreNextClick} from 'App/platform/pointing/ignoreNextClick.web';
import {useArrowKeys} from 'App/platform/useArrowKeys';
import {type CSSProperties, type PointerEvent, useEffect, useRef, useState} from 'react';
import type {PagerProps} from './Pager';
import {Timer} from './Timer';

type Drag = {
  /** The carousel's width, and the page where it began. */
  width: number;
  slot: number;
  /** Where the row would stand without it. */
  position: number;
  /** How far the pointer has come, in pages. */
  way: number;
  nearest: number;
};

type Press = {
  startX: number;
  x: number;
  time: number;
  /** In pixels a millisecond. */
  speed: number;
  /** Once the pointer has moved far enough to turn pages. */
  drag?: Drag;
};

/** What moves less is a press. */
const DRAG_DISTANCE = 10;
const MOVE_TIME = 300;
/** Let go of at this speed, the page moves on the way it went, however far it has come. */
const FLICK_SPEED = 0.1;
/** A finger that has told of no move for so long stands still. */
const PAUSE = 100;
/** How much a page follows the finger where there is no further one. */
const RESISTANCE = 0.3;

const getPosition = (row: HTMLElement, width: number) =>
  -new DOMMatrix(getComputedStyle(row).transform).m41 / width;

/** A row of pages, which the browser moves; a finger, the mouse or the arrow keys turn them. */
export const Pager = ({slot, count, isLooped, onNear, ...props}: PagerProps) => {
  const press = useRef<Press>(undefined);
  /** In pages, while it is dragged. */
  const [position, setPosition] = useState<number>();

  const shown = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const {current: page} = shown;
    const row = page?.parentElement;
    const focused = document.activeElement;
    if (!row?.contains(focused)) {
      return;
    }
    if (document.body.matches('.pressed')) {
      // On the row itself Space scrolls on instead of pressing a banner, and arrow keys still turn pages.
      if (props.isMoving) {
        // Only now: screen readers stop at whatever can have the focus.
        row.tabIndex = -1;
        row.focus({preventScroll: true});
      }
    } else if (!page?.contains(focused)) {
      // The last page is out of the keyboard's reach once the row rests, and would take the focus along.
      page?.querySelector<HTMLElement>('[tabindex="0"]')?.focus({preventScroll: true});
    }
    // The browser has scrolled to where a page was that moved when it got the focus.
    row.parentElement?.scrollTo(0, 0);
  });

  const keepInside = (target: number) =>
    isLooped ? target : Math.max(0, Math.min(target, count - 1));

  const begin = (event: PointerEvent) => {
    const {isPrimary, button, currentTarget, target, clientX: x, timeStamp: time} = event;
    // React tells of presses on a sheet or player too that a page has opened over the screen.
    if (isPrimary && button === 0 && currentTarget.contains(target as Node)) {
      press.current = {startX: x, x, time, speed: 0};
    }
  };

  const moveOn = (event: PointerEvent<HTMLElement>) => {
    const {currentTarget: row, clientX: x, timeStamp: time} = event;
    const {current} = press;
    if (!current) {
      return;
    }
    const distance = current.startX - x;
    const speed = (current.x - x) / Math.max(1, time - current.time);
    current.speed = (current.speed + speed) / 2;
    current.x = x;
    current.time = time;

    if (!current.drag) {
      if (Math.abs(distance) < DRAG_DISTANCE) {
        return;
      }
      const {width} = row.getBoundingClientRect();
      const start = getPosition(row, width) - distance / width;
      current.drag = {width, slot, position: start, way: 0, nearest: slot};
      row.setPointerCapture(event.pointerId);
      ignoreNextClick();
      props.onDragStart();
    }
    const {drag} = current;
    drag.way = distance / drag.width;
    const target = drag.position + drag.way;
    const inside = keepInside(target);
    setPosition(inside + (target - inside) * RESISTANCE);
    show(drag, Math.round(drag.way));
  };

  /** One page a drag, however far or fast it goes. */
  const show = (drag: Drag, pages: number) => {
    const nearest = keepInside(drag.slot + Math.max(-1, Math.min(pages, 1)));
    if (nearest !== drag.nearest) {
      drag.nearest = nearest;
      onNear(nearest);
    }
  };

  const release = ({timeStamp}: PointerEvent) => {
    const {current} = press;
    press.current = undefined;
    if (!current?.drag) {
      return;
    }
    const {drag, time, speed} = current;
    const isFlick = Math.abs(speed) > FLICK_SPEED && timeStamp - time < PAUSE;
    const toWhole = isFlick ? (speed > 0 ? Math.ceil : Math.floor) : Math.round;
    setPosition(undefined);
    show(drag, toWhole(drag.way));
    props.onDragEnd?.();
  };

  const keys = useArrowKeys(way => {
    props.onDragStart();
    onNear(keepInside(slot + way));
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
        onPointerDown: begin,
        onPointerMove: moveOn,
        onPointerUp: release,
        onPointerCancel: release,
        onPointerLeave: release,
        ...keys,
        onFocus: ({target, currentTarget}) =>
          props.onHold(target !== currentTarget && target.matches(':focus-visible')),
        onBlur: () => props.onHold(false),
        // The mouse would carry pictures off.
        onDragStart: event => event.preventDefault(),
      })}
    >
      {props.pages.map(({index, content, ...page}, order) => (
        <div
          key={index}
          ref={page.slot === slot ? shown : undefined}
          // The row has put the page `order` widths to the right already.
          style={{...styles.page, left: `${(page.slot - order) * 100}%`}}
          // Out of the keyboard's reach too, as browsers scroll to what has the focus. While the row moves,
          // a finger can take hold of each page.
          inert={!props.isMoving && page.slot !== slot}
        >
          {content}
        </div>
      ))}
      {props.isMoving && position === undefined && (
        <Timer key={slot} delay={MOVE_TIME} onEnd={() => props.onRest(slot)} />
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
    // The mouse drags pages, and selects none of their words; Safari knows it by its older name.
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
