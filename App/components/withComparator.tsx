import {mapValues} from 'es-toolkit/object/mapValues';
import {type ComponentType, memo, useLayoutEffect, useRef} from 'react';
import {type ComparatorName, getComparator} from './comparators';

type Props = Record<string, unknown>;
type Handler = (...args: unknown[]) => unknown;

/** What is called while drawing belongs to the drawing: `renderItem`, `LeftIcon`. */
const DRAWN = /^(render|[A-Z])/;

/**
 * Redraws a component only when one of the props that its comparator names has changed. Callers may
 * hand it new handlers at each drawing: it keeps its own, and these call the latest.
 */
export const withComparator = <ComponentProps extends object>(
  name: ComparatorName,
  Component: ComponentType<ComponentProps>,
) => {
  const Compared = memo(Component as ComponentType<Props>, getComparator(name));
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
