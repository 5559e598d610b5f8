import {mapValues} from 'es-toolkit/object/mapValues';
import {isEqualWith} from 'es-toolkit/predicate/isEqualWith';
import {type ComponentType, isValidElement, memo, useLayoutEffect, useRef} from 'react';

type Props = Readonly<Record<string, unknown>>;
type Handler = (...args: unknown[]) => unknown;

/** Elements also know who drew them, which says nothing about how they look. */
export const isSameContent = (before: unknown, after: unknown): boolean =>
  isEqualWith(before, after, (a, b) =>
    isValidElement(a) && isValidElement(b)
      ? a.type === b.type && a.key === b.key && isSameContent(a.props, b.props)
      : undefined,
  );

/** What is called while drawing belongs to the drawing: `renderItem`, `LeftIcon`. */
const DRAWN = /^(render|[A-Z])/;

/**
 * For a component whose callers build equal records anew at each drawing: it is drawn again only when its
 * props hold something else. They may hand it new handlers, too: it keeps its own, and these call the latest.
 */
export const withStableProps = <ComponentProps extends object>(
  Component: ComponentType<ComponentProps>,
) => {
  const Compared = memo(Component as ComponentType<Props>, isSameContent);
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
