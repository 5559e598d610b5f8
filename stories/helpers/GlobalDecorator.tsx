/*
 * Renders a variant inside the safe area, navigation bar and orientation providers, so that
 * components that read these contexts work in isolation. The story's `args` become the style of
 * the centred frame.
 */
import {NavBarProvider} from 'App/helpers/hooks/navBar';
import {OrientationProvider} from 'App/helpers/hooks/orientation';
import type {ComponentType} from 'react';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {CenterView} from './CenterView';
import type {StoryContext} from './story';

export const GlobalDecorator = (Variant: ComponentType, {args}: Pick<StoryContext, 'args'>) => (
  <SafeAreaProvider>
    <NavBarProvider>
      <OrientationProvider>
        <CenterView style={args}>
          <Variant />
        </CenterView>
      </OrientationProvider>
    </NavBarProvider>
  </SafeAreaProvider>
);
