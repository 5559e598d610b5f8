import {PartBoundary} from 'App/components/ui/PartBoundary';
import type {ComponentType} from 'react';
import type {ScreenNavigation, ScreenOptions} from '../screen';

export type BarProps = {
  navigation: ScreenNavigation<Record<string, unknown>>;
  route: {name: string; params?: object};
};

/** The options of a route whose header is a bar of its own. */
export const bar =
  (Bar: ComponentType<BarProps>): ScreenOptions =>
  ({navigation, route}) => ({
    header: () => (
      <PartBoundary name={`Bar of ${route.name}`} data={route.params}>
        <Bar navigation={navigation} route={route} />
      </PartBoundary>
    ),
  });
