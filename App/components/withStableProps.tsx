import {mapValues} from 'es-toolkit/object/mapValues';
import {isEqualWith} from 'es-toolkit/predicate/isEqualWith';
import {type ComponentType, isValidElement, memo, useLayoutEffect, useRef} from 'react';

type Props = Readonly<Record<string, unknown>>;
type Handler = (...args: unknown[]) => unknown;

/**
 * Compares props by value. Elements are equal if their type, key and props are, because their other
 * fields don't affect how they look.
 */
export const isSameContent = (before: unknown, after: unknown): boolean =>
  isEqualWith(before, after, (a, b) =>
    isValidElement(a) && isValidElement(b)
      ? a.type === b.type && a.key === b.key && isSameContent(a.props, b.props)
      : undefined,
  );

/**
 * Names of functions that a component calls while it renders, such as `renderItem`, and of
 * components, such as `LeftIcon`. If one of them changes, the component must render again.
 */
const USED_IN_RENDER = /^(render|[A-Z])/;

/**
 * Returns the props with event handlers that never change, so that a new handler doesn't cause a
 * render. They call the latest handler that was passed.
 */
const useStableHandlers = (props: Props): Props => {
  const latest = useRef(props);
  const handlers = useRef<Record<string, Handler>>({}).current;
  useLayoutEffect(() => {
    latest.current = props;
  });
  return mapValues(props, (value, key) => {
    if (typeof value !== 'function' || USED_IN_RENDER.test(key)) {
      return value;
    }
    handlers[key] ??= (...args) => (latest.current[key] as Handler | undefined)?.(...args);
    return handlers[key];
  });
};

/**
 * Wraps a component whose callers create equal props for every render. It renders again only if the
 * content of its props changes. Callers may also pass new event handlers each time: the component
 * gets stable handlers, which call the latest ones.
 */
export const withStableProps = <ComponentProps extends object>(
  Component: ComponentType<ComponentProps>,
) => {
  const Compared = memo(Component as ComponentType<Props>, isSameContent);
  const Wrapper = (props: ComponentProps) => {
    const stableProps = useStableHandlers(props as Props);
    return <Compared {...stableProps} />;
  };
  return Wrapper;
};
