/*
 * Wraps its children in the shared `main` story style; `style` comes last, so it overrides single
 * values.
 */
import type {PropsWithChildren} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {storyStyles} from './storyStyles';

type CenterViewProps = PropsWithChildren<{style?: StyleProp<ViewStyle>}>;

export const CenterView = ({style, children}: CenterViewProps) => (
  <View style={[storyStyles.main, style]}>{children}</View>
);
