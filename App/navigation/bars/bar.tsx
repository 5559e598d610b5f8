import {PartBoundary} from 'App/components/ui/PartBoundary';
import type {ParamListBase} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import type {ComponentType} from 'react';
import type {ScreenOptions} from '../screen';

export type BarProps = {
  navigation: NativeStackNavigationProp<ParamListBase>;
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
