import {ErrorBoundary} from 'App/components/ui/empty/ErrorBoundary';
import {lazyComponent} from 'App/helpers/lazyComponent';
import type {RouteName} from 'App/navigation/routes';
import type {ScreenNavigation, ScreenOptions} from 'App/navigation/screen';
import {type ComponentType, Suspense} from 'react';
import {BarRow} from './BarRow';

export type BarProps = {
  navigation: ScreenNavigation<Record<string, unknown>>;
  route: {key: string; name: RouteName; params?: object};
};

/**
 * Returns the options for a route with a custom header. In browsers, `title` is the title of the
 * page.
 */
export const bar =
  (Bar: ComponentType<BarProps>, title?: string): ScreenOptions =>
  ({navigation, route}) => ({
    title,
    header: () => (
      <ErrorBoundary name={`Bar of ${route.name}`} data={route.params}>
        <Bar navigation={navigation} route={route as BarProps['route']} />
      </ErrorBoundary>
    ),
  });

/**
 * Like `bar`, but the header loads lazily, so that the app starts without its code. Use this for
 * pages that few users open first.
 */
export const lazyBar = (importBar: () => Promise<ComponentType<BarProps>>, title?: string) => {
  const Bar = lazyComponent(importBar);
  const options = bar(
    props => (
      <Suspense fallback={<BarRow />}>
        <Bar {...props} />
      </Suspense>
    ),
    title,
  );
  return Object.assign(options, {load: Bar.load});
};
