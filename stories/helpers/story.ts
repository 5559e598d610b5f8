import type {ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

/** What a variant is drawn in: `name` is its export's name in words ("WithoutGradient": "Without Gradient"). */
export type StoryContext = {args?: StyleProp<ViewStyle>; name: string};

export type Variant = () => ReactNode;

/** Wraps a variant, for instance in a store of its own; calls it once. */
export type Decorator = (variant: Variant, context: StoryContext) => ReactNode;

/** The default export of a story file. Every other export is a variant. */
export type StoryFile = {
  title: string;
  /** Style of the frame around every variant: an entry of `storyStyles`. */
  args?: StyleProp<ViewStyle>;
  /** The first one stands next to the variant. */
  decorators?: Decorator | Decorator[];
  /** Exports that are no variants. */
  excludeStories?: string[];
};
