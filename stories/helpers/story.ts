import type {ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

/**
 * Context that decorators get. `name` is the variant's display name, such as "Without Gradient" for
 * `WithoutGradient`.
 */
export type StoryContext = {args?: StyleProp<ViewStyle>; name: string};

export type Variant = () => ReactNode;

/** Wraps a variant, for example in a store. */
export type Decorator = (variant: Variant, context: StoryContext) => ReactNode;

/** Default export of a story file. The other exported functions are its variants. */
export type StoryFile = {
  title: string;
  /** Style of the frame around each variant, from `storyStyles`. */
  args?: StyleProp<ViewStyle>;
  /** The first decorator is the innermost. */
  decorators?: Decorator | Decorator[];
  /** Names of exports that aren't variants. */
  excludeStories?: string[];
};
