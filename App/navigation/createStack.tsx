import {CoveringScreen} from 'App/components/shell/CoveringScreen';
import {deviceConfig} from 'App/config/deviceConfig';
import {PressOriginProvider} from 'App/helpers/hooks/pressOrigin';
import {BottomBarsProvider} from 'App/helpers/hooks/useBottomInset';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import {omit} from 'es-toolkit/object/omit';
import {Fragment, type ReactElement, useEffect, useState} from 'react';
import {InertWhileCovered} from './InertWhileCovered';
import {LinkLoader} from './LinkLoader';
import {choosePresentation, isModalPage, type PlaceInStack} from './presentation';
import type {AnyGroup} from './screen';

type FlowParams = Record<string, unknown>;
type FlowProps = {route?: {params?: FlowParams}};

export type StackSettings = {
  /**
   * Name of the first page, or a function that chooses it by the flow's params. Defaults to the
   * first route of the groups.
   */
  first?: string | ((params: Record<string, unknown>) => string);
  /** Passes the params of the flow to its first page. */
  forwardsParams?: boolean;
  /** Disables the swipe that closes a page, because the user would lose what they have entered. */
  isSwipeDisabled?: boolean;
};

/** Options of all stacks. A screen's own options override them. */
export const STACK_OPTIONS: NativeStackNavigationOptions = {
  gestureEnabled: deviceConfig.isIOS,
  // Only allow swipes from the edge of the screen. Otherwise, since iOS 26, dragging a map to the
  // right would close its page.
  fullScreenGestureEnabled: false,
  headerBackVisible: false,
  // Otherwise, iOS shows a glass background behind the header buttons.
  headerLeftBackgroundVisible: false,
  headerRightBackgroundVisible: false,
};

type LayoutProps = PlaceInStack & {
  route: {name: string; params?: object};
  options: NativeStackNavigationOptions;
  children: ReactElement;
};

/**
 * Wraps every screen. The components in a screen can then get its route from `usePressOrigin`, and
 * `useBottomInset` takes a bar below the content into account.
 */
export const screenLayout = ({route, navigation, options, children}: LayoutProps) => {
  const Screen = isModalPage({route, navigation}, options) ? CoveringScreen : Fragment;
  return (
    <InertWhileCovered>
      <PressOriginProvider route={route as ActiveRoute} listId={route.key}>
        <BottomBarsProvider>
          <Screen>{children}</Screen>
        </BottomBarsProvider>
      </PressOriginProvider>
    </InertWhileCovered>
  );
};

/**
 * Like `screenLayout`, with a loader that appears after the user has pressed a link. Don't use it
 * for the outermost stack, which contains whole flows: the loader belongs to the page that contains
 * the link.
 */
const pageLayout = ({children, ...props}: LayoutProps) =>
  screenLayout({
    ...props,
    children: (
      <>
        {children}
        <LinkLoader />
      </>
    ),
  });

const NO_PARAMS: Record<string, unknown> = {};

/**
 * Returns the params that a flow passes to its first page while the flow opens. If the route of
 * this page opens again later, that new page must not get them.
 */
const useFirstPageParams = (flowParams: FlowParams, forwardsParams: boolean) => {
  const [passesParams, setPassesParams] = useState(forwardsParams);
  useEffect(() => setPassesParams(false), []);
  if (!passesParams) {
    return undefined;
  }
  // React Navigation passes `params` to the page that `screen` names. Remove both here, so that the
  // first page doesn't get them as well.
  return flowParams.screen ? omit(flowParams, ['screen', 'params']) : flowParams;
};

/**
 * Creates a stack with the routes of all groups. If several groups contain the same route, the last
 * group overrides the others.
 */
export const createStack = (groups: readonly AnyGroup[], settings: StackSettings = {}) => {
  const {first, forwardsParams = false, isSwipeDisabled} = settings;
  const Stack = createNativeStackNavigator();
  const routes = Object.entries(Object.assign({}, ...groups) as AnyGroup);

  return ({route}: FlowProps) => {
    const flowParams = route?.params ?? NO_PARAMS;
    const firstPageParams = useFirstPageParams(flowParams, forwardsParams);
    const chosenRoute = typeof first === 'function' ? first(flowParams) : first;
    const firstRoute = chosenRoute ?? routes[0]?.[0];
    return (
      <Stack.Navigator
        initialRouteName={firstRoute}
        screenLayout={pageLayout}
        screenOptions={props => ({
          ...STACK_OPTIONS,
          ...(isSwipeDisabled && {gestureEnabled: false}),
          presentation: choosePresentation(props),
        })}
      >
        {routes.map(([name, {component, options, initialParams, getId}]) => (
          <Stack.Screen
            key={name}
            name={name}
            component={component}
            options={options}
            getId={getId && (({params}) => getId((params ?? NO_PARAMS) as typeof NO_PARAMS))}
            initialParams={{...initialParams, ...(name === firstRoute && firstPageParams)}}
          />
        ))}
      </Stack.Navigator>
    );
  };
};
