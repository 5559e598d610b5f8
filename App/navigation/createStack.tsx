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
import {choosePresentation, isPresented, type PlaceInStack} from './presentation';
import type {AnyGroup} from './screen';

type FlowProps = {route?: {params?: Record<string, unknown>}};

export type StackSettings = {
  /** The first route of the groups, unless named. */
  first?: string | ((params: Record<string, unknown>) => string);
  /** The first screen also starts with what the whole flow was opened with. */
  handsDownParams?: boolean;
  /** No swipe closes a screen: what was entered would be lost. */
  isFixed?: boolean;
};

/** Settings of every stack; a screen's own options win. */
export const STACK_OPTIONS: NativeStackNavigationOptions = {
  gestureEnabled: deviceConfig.isIOS,
  // From the edge alone: else dragging a map to the right would close its page, as of iOS 26.
  fullScreenGestureEnabled: false,
  headerBackVisible: false,
  // iOS would lay plates of glass behind them.
  headerLeftBackgroundVisible: false,
  headerRightBackgroundVisible: false,
};

type LayoutProps = PlaceInStack & {
  route: {name: string; params?: object};
  options: NativeStackNavigationOptions;
  children: ReactElement;
};

/** What stands around every screen: whatever is pressed there knows the screen, and its end the bar below it. */
export const screenLayout = ({route, navigation, options, children}: LayoutProps) => {
  const Screen = isPresented({route, navigation}, options) ? CoveringScreen : Fragment;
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

/** Not around whole flows: the page in them that the link was pressed on has the sign. */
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

/** A stack of the registry's routes. Where two groups have a route, the last one's entry holds. */
export const createStack = (groups: readonly AnyGroup[], settings: StackSettings = {}) => {
  const {first, handsDownParams = false, isFixed} = settings;
  const Stack = createNativeStackNavigator();
  const routes = Object.entries(Object.assign({}, ...groups) as AnyGroup);

  return ({route}: FlowProps) => {
    const flowParams = route?.params ?? NO_PARAMS;
    // Its first page may be opened once more over itself, for something else.
    const [givesParams, setGivesParams] = useState(handsDownParams);
    useEffect(() => setGivesParams(false), []);
    // The page that a flow is sent to has its params by itself: no other may take them for its own.
    const ownParams = flowParams.screen ? omit(flowParams, ['screen', 'params']) : flowParams;
    const firstRoute = (typeof first === 'function' ? first(flowParams) : first) ?? routes[0]?.[0];
    return (
      <Stack.Navigator
        initialRouteName={firstRoute}
        screenLayout={pageLayout}
        screenOptions={place => ({
          ...STACK_OPTIONS,
          ...(isFixed && {gestureEnabled: false}),
          presentation: choosePresentation(place),
        })}
      >
        {routes.map(([name, {component, options, initialParams, getId}]) => {
          const isGiven = givesParams && name === firstRoute;
          return (
            <Stack.Screen
              key={name}
              name={name}
              component={component}
              options={options}
              getId={getId && (({params}) => getId((params ?? NO_PARAMS) as typeof NO_PARAMS))}
              initialParams={{...initialParams, ...(isGiven && ownParams)}}
            />
          );
        })}
      </Stack.Navigator>
    );
  };
};
