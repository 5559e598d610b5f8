import {type CSSProperties, type PointerEvent, useRef, useState} from 'react';
import type {PagerProps} from './Pager';
import {Timer} from './Timer';

type Point = {x: number; time: number};

type Drag = {
  /** Where the pointer, the row and the carousel were when it began. */
  x: number;
  position: number;
  slot: number;
  width: number;
  /** How far the pointer has come, in pages. */
  way: number;
  nearest: number;
};

type Press = {
  /** The last two places of the pointer, which tell its speed. */
  trail: [Point, Point];
  /** Once the pointer has moved far enough to turn pages. */
  drag?: Drag;
};

/** What moves less is a press. */
const DRAG_DISTANCE = 10;
const MOVE_TIME = 300;
/** A flick carries the page on as far as the finger would have come in this time. */
const FLICK_TIME = 200;
/** How much a page follows the finger where there is no further one. */
const RESISTANCE = 0.3;

const getPosition = (row: HTMLElement, width: number) =>
  -new DOMMatrix(getComputedStyle(row).transform).m41 / width;

/** A row of pages, which the browser moves; a finger or the mouse can take hold of it. */
export const Pager = ({slot, count, isLooped, onNear, ...props}: PagerProps) => {
  const press = useRef<Press>(undefined);
  const wasDragged = useRef(false);
  /** In pages, while it is dragged. */
  const [position, setPosition] = useState<number>();

  const keepInside = (target: number) =>
    isLooped ? target : Math.max(0, Math.min(target, count - 1));

  const begin = ({isPrimary, button, clientX: x, timeStamp: time}: PointerEvent) => {
    if (isPrimary && button === 0) {
      wasDragged.current = false;
      const start = {x, time};
      press.current = {trail: [start, start]};
    }
  };

  const moveOn = (event: PointerEvent<HTMLElement>) => {
    const {currentTarget: row, clientX: x, timeStamp: time} = event;
    const {current} = press;
    if (!current || (!current.drag && Math.abs(x - current.trail[0].x) < DRAG_DISTANCE)) {
      return;
    }
    if (!current.drag) {
      const {width} = row.getBoundingClientRect();
      current.drag = {x, width, position: getPosition(row, width), slot, way: 0, nearest: slot};
      wasDragged.current = true;
      row.setPointerCapture(event.pointerId);
      props.onDragStart();
    }
    const {drag, trail} = current;
    drag.way = (drag.x - x) / drag.width;
    const target = drag.position + drag.way;
    const inside = keepInside(target);
    current.trail = [trail[1], {x, time}];
    setPosition(inside + (target - inside) * RESISTANCE);
    show(drag, drag.way);
  };

  /** One page a drag, however far or fast it goes. */
  const show = (drag: Drag, way: number) => {
    const nearest = keepInside(drag.slot + Math.max(-1, Math.min(Math.round(way), 1)));
    if (nearest !== drag.nearest) {
      drag.nearest = nearest;
      onNear(nearest);
    }
  };

  const release = ({timeStamp}: PointerEvent) => {
    const {drag, trail} = press.current ?? {};
    press.current = undefined;
    if (drag && trail) {
      const [from, to] = trail;
      const speed = (to.x - from.x) / Math.max(1, timeStamp - from.time);
      setPosition(undefined);
      show(drag, drag.way - (speed * FLICK_TIME) / drag.width);
      props.onDragEnd?.();
    }
  };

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
        // The mouse would carry pictures off.
        onDragStart: event => event.preventDefault(),
        // A browser takes a drag with the mouse for a press too.
        onClickCapture: event => wasDragged.current && event.stopPropagation(),
      })}
    >
      {props.pages.map(({index, content, ...page}, order) => (
        <div
          key={index}
          // The row has put the page `order` widths to the right already.
          style={{...styles.page, left: `${(page.slot - order) * 100}%`}}
          aria-hidden={page.slot !== slot}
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
    userSelect: 'none',
  },
  page: {
    display: 'flex',
    flexDirection: 'column',
    flexShrink: 0,
    position: 'relative',
    width: '100%',
  },
} satisfies Record<string, CSSProperties>;
