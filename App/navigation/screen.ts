import type {ParamListBase, RouteProp, Theme} from '@react-navigation/native';
import type {
  NativeStackNavigationOptions,
  NativeStackNavigationProp,
} from '@react-navigation/native-stack';
import type {ComponentType, FunctionComponent} from 'react';
import {lazyScreen, loadScreen} from './lazyScreen';
import type {AnyUrlParamTypes, UrlParamTypes} from './links/urlParams';
import type {CommonParams, RouteName, ScreenName, ScreenRoutes} from './routes';

/**
 * Parts of the `navigation` prop that affect the screen itself. To open other screens, use
 * `getInstance()`.
 */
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

/** Props of the screen for a route, for example `ScreenProps<'ItemView'>`. */
export type ScreenProps<Name extends ScreenName> = PropsWith<ScreenRoutes[Name]>;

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
  initialParams: CommonParams;
  /** Types of the params that a URL may contain. `null` if no URL may open the route. */
  urlParams: AnyUrlParamTypes | null;
  /**
   * Returns an id that distinguishes pages of the same route. They can be open on top of each
   * other, and navigating to an id goes back to its page.
   */
  getId?: (params: Record<string, unknown>) => string;
  /** Preloads the screen's code. Undefined if the code is part of the initial bundle. */
  load?: () => Promise<unknown>;
  /** Never set. Only tells TypeScript the type of the params. */
  params?: (params: Params) => void;
};

export type RouteGroup<Routes> = {[Name in keyof Routes]: RouteEntry<Routes[Name]>};

export type AnyGroup = Readonly<Record<string, RouteEntry<never>>>;

/**
 * `urlParams` are the types of the params that a URL may contain, or `null` if no URL may open the
 * route. They can only be omitted if the route requires no params.
 */
type Settings<Params> = object extends Params
  ? [initialParams?: Partial<Params> & CommonParams, urlParams?: UrlParamTypes<Params> | null]
  : [initialParams: Partial<Params> & CommonParams, urlParams: UrlParamTypes<Params> | null];

/** Creates the entry for a route whose screen is part of the initial bundle. */
export const eagerScreen = <Params>(
  component: FunctionComponent<PropsWith<Params>>,
  options: ScreenOptions,
  ...[initialParams = {}, urlParams]: Settings<NoInfer<Params>>
): RouteEntry<Params> => ({
  component: component as unknown as ComponentType<object>,
  // Set the title here as well. The first page of a tab gets its params later, but browsers show
  // its title at once.
  options: typeof options === 'function' ? options : {title: initialParams.title, ...options},
  initialParams,
  // By default, a URL may open the route, but without params. `null` means that no URL may open it.
  urlParams: urlParams === undefined ? {} : (urlParams as AnyUrlParamTypes | null),
});

/**
 * Creates the entry for a route whose screen loads when it is first opened. Nearly all routes use
 * this.
 */
export const screen = <Params>(
  load: () => Promise<{default: FunctionComponent<PropsWith<Params>>}>,
  options: ScreenOptions,
  ...settings: Settings<NoInfer<Params>>
): RouteEntry<Params> => {
  // `NavBar` and `bar` return functions. Other options are objects, for screens without a header.
  const hasHeader = typeof options === 'function';
  return {
    ...eagerScreen<Params>(
      lazyScreen(load, hasHeader) as FunctionComponent<PropsWith<Params>>,
      options,
      ...settings,
    ),
    load: () => loadScreen(load),
  };
};
