import type {ParamListBase, RouteProp, Theme} from '@react-navigation/native';
import type {
  NativeStackNavigationOptions,
  NativeStackNavigationProp,
} from '@react-navigation/native-stack';
import type {ComponentType, FunctionComponent} from 'react';
import {lazyScreen, loadScreen} from './lazyScreen';
import type {AnyUrlParamTypes, UrlParamTypes} from './links/urlParams';
import type {CommonParams, RouteName, ScreenName, ScreenRoutes} from './routes';

/** What belongs to a screen itself. Who wants to open another one uses `getInstance()`. */
export type ScreenNavigation<Params = object> = Pick<
  NativeStackNavigationProp<ParamListBase>,
  | 'addListener'
  | 'canGoBack'
  | 'getParent'
  | 'getState'
  | 'goBack'
  | 'isFocused'
  | 'removeListener'
  | 'setOptions'
> & {setParams(params: Partial<Params & CommonParams>): void};

type PropsWith<Params> = {
  navigation: ScreenNavigation<Params>;
  route: {key: string; name: RouteName; params: Params & CommonParams};
};

/** The props of the screen that a route shows: `ScreenProps<'ItemView'>`. */
export type ScreenProps<Name extends ScreenName> = PropsWith<ScreenRoutes[Name]>;

/** For what any route can show. */
export type AnyScreenProps = PropsWith<object>;

export type ScreenOptions =
  | NativeStackNavigationOptions
  | ((props: {
      navigation: NativeStackNavigationProp<ParamListBase>;
      route: RouteProp<ParamListBase>;
      theme: Theme;
    }) => NativeStackNavigationOptions);

export type RouteEntry<Params = unknown> = {
  component: ComponentType<object>;
  options: ScreenOptions;
  /** What the route starts with. */
  initialParams: CommonParams;
  /** What an address may bring; `null`: no address leads here. */
  urlParams: AnyUrlParamTypes | null;
  /** Tells pages of the route apart that are opened over each other, and found again. */
  getId?: (params: Record<string, unknown>) => string;
  /** Fetches its code, if that doesn't come with the start. */
  load?: () => Promise<unknown>;
  /** Only a type. */
  params?: (params: Params) => void;
};

/** A row for each route that `routes.ts` names. */
export type RouteGroup<Routes> = {[Name in keyof Routes]: RouteEntry<Routes[Name]>};

export type AnyGroup = Readonly<Record<string, RouteEntry<never>>>;

/** A page that can't do without something says how an address brings it, or `null`: none leads there. */
type Settings<Params> = object extends Params
  ? [initialParams?: Partial<Params> & CommonParams, address?: UrlParamTypes<Params> | null]
  : [initialParams: Partial<Params> & CommonParams, address: UrlParamTypes<Params> | null];

/** A route whose screen comes with the start: its header, the params that it starts with, and those that an address may bring. */
export const eagerScreen = <Params>(
  component: FunctionComponent<PropsWith<Params>>,
  options: ScreenOptions,
  ...[initialParams = {}, address]: Settings<NoInfer<Params>>
): RouteEntry<Params> => ({
  component: component as unknown as ComponentType<object>,
  // Browsers name a tab's first page by its options: its params come later.
  options: typeof options === 'function' ? options : {title: initialParams.title, ...options},
  initialParams,
  urlParams: address === undefined ? {} : (address as AnyUrlParamTypes | null),
});

/** A route whose screen loads when first opened, as nearly all do. */
export const screen = <Params>(
  load: () => Promise<{default: FunctionComponent<PropsWith<Params>>}>,
  options: ScreenOptions,
  ...settings: Settings<NoInfer<Params>>
): RouteEntry<Params> => ({
  ...eagerScreen<Params>(
    lazyScreen(load, typeof options === 'function') as FunctionComponent<PropsWith<Params>>,
    options,
    ...settings,
  ),
  load: () => loadScreen(load),
});
