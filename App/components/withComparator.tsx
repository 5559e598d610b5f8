import {mapValues} from 'es-toolkit/object/mapValues';
import {isEqualWith} from 'es-toolkit/predicate/isEqualWith';
import {type ComponentType, isValidElement, memo, useLayoutEffect, useRef} from 'react';

/** The props that redraw a component. A path such as `user.is_mature` looks into a record. */
export type Comparator = {
  /** Changed when they are another value. */
  strict: string;
  /** Changed when they hold something else: a new record with the same content is no change. */
  deep?: string;
  /** Changed only when they become true. */
  regained?: string;
};

type Props = Readonly<Record<string, unknown>>;
type Handler = (...args: unknown[]) => unknown;

const toPaths = (text = '') => text.split(/\s+/).filter(Boolean);

const get = (props: Props, path: string): unknown =>
  path
    .split('.')
    .reduce<unknown>((value, key) => (value as Props | null | undefined)?.[key], props);

/** Elements also know who drew them, which says nothing about how they look. */
const isSameContent = (before: unknown, after: unknown): boolean =>
  isEqualWith(before, after, (a, b) =>
    isValidElement(a) && isValidElement(b)
      ? a.type === b.type && a.key === b.key && isSameContent(a.props, b.props)
      : undefined,
  );

/** Makes the function that tells whether a component looks the same with its next props. */
export const compare = ({strict, deep, regained}: Comparator) => {
  const [strictPaths, deepPaths, regainedPaths] = [strict, deep, regained].map(toPaths);
  return (before: Props, after: Props) =>
    !!strictPaths?.every(path => Object.is(get(before, path), get(after, path))) &&
    !!regainedPaths?.every(path => get(before, path) || !get(after, path)) &&
    !!deepPaths?.every(path => isSameContent(get(before, path), get(after, path)));
};

/** What is called while drawing belongs to the drawing: `renderItem`, `LeftIcon`. */
const DRAWN = /^(render|[A-Z])/;

/**
 * Redraws a component only when one of the props that its comparator names has changed. Callers may
 * hand it new handlers at each drawing: it keeps its own, and these call the latest.
 */
export const withComparator = <ComponentProps extends object>(
  comparator: Comparator,
  Component: ComponentType<ComponentProps>,
) => {
  const Compared = memo(Component as ComponentType<Props>, compare(comparator));
  const Wrapper = (props: ComponentProps) => {
    const latest = useRef(props as Props);
    const handlers = useRef<Record<string, Handler>>({}).current;
    useLayoutEffect(() => {
      latest.current = props as Props;
    });
    const kept = mapValues(props as Props, (value, key) => {
      if (typeof value !== 'function' || DRAWN.test(key)) {
        return value;
      }
      handlers[key] ??= (...args) => (latest.current[key] as Handler | undefined)?.(...args);
      return handlers[key];
    });
    return <Compared {...kept} />;
  };
  return Wrapper;
};
