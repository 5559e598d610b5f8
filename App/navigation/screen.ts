import type {ParamListBase, RouteProp, Theme} from '@react-navigation/native';
import type {
  NativeStackNavigationOptions,
  NativeStackNavigationProp,
} from '@react-navigation/native-stack';
import type {ComponentType, FunctionComponent} from 'react';
import type {HeaderParams} from './header/NavBar';
import {lazyScreen} from './lazyScreen';

/** What any route may be given; a screen adds its own. */
export type RouteParams = HeaderParams & {
  /** The kind of page and the address that analytics report. */
  pageType?: string;
  referer?: string;
};

export type ScreenProps<Params = RouteParams> = {
  navigation: NativeStackNavigationProp<ParamListBase>;
  route: {key: string; name: string; params: Params & RouteParams};
};

export type ScreenOptions =
  | NativeStackNavigationOptions
  | ((props: {
      navigation: NativeStackNavigationProp<ParamListBase>;
      route: RouteProp<ParamListBase>;
      theme: Theme;
    }) => NativeStackNavigationOptions);

type Load<Params> = () => Promise<{default: FunctionComponent<ScreenProps<Params>>}>;

/** Screens that are still to be built. */
export const toCome: Load<Record<string, unknown>> = () => import('App/screens/ComingScreen');

/** A route whose screen comes with the start: its header, and the params that it starts with. */
export const startScreen = <Params>(
  component: FunctionComponent<ScreenProps<Params>>,
  options: ScreenOptions,
  initialParams: Partial<Params> & RouteParams = {},
): RouteEntry<Params> => ({
  component: component as unknown as ComponentType<object>,
  options,
  initialParams,
});

/** A route whose screen loads when first opened, as nearly all do. */
export const screen = <Params>(
  load: Load<Params>,
  options: ScreenOptions,
  initialParams?: Partial<Params> & RouteParams,
): RouteEntry<Params> =>
  startScreen<Params>(
    lazyScreen(load, typeof options === 'function') as FunctionComponent<ScreenProps<Params>>,
    options,
    initialParams,
  );

export type RouteEntry<Params = unknown> = {
  component: ComponentType<object>;
  options: ScreenOptions;
  initialParams: RouteParams;
  /** Only a type: what the route can be opened with. */
  params?: Params;
};

export type RouteGroup = Record<string, RouteEntry>;
