import {PartBoundary} from 'App/components/ui/empty/PartBoundary';
import type {ScreenNavigation, ScreenOptions} from 'App/navigation/screen';
import type {ComponentType} from 'react';

export type BarProps = {
  navigation: ScreenNavigation<Record<string, unknown>>;
  route: {key: string; name: string; params?: object};
};

/** The options of a route whose header is a bar of its own. `title` names the page in browsers. */
export const bar =
  (Bar: ComponentType<BarProps>, title?: string): ScreenOptions =>
  ({navigation, route}) => ({
    title,
    header: () => (
      <PartBoundary name={`Bar of ${route.name}`} data={route.params}>
        <Bar navigation={navigation} route={route} />
      </PartBoundary>
    ),
  });
