/*
 * Renders one variant of a story in isolation. `Preview` settles the colour scheme and puts an
 * error boundary and a fresh store around `DecoratedVariant`, which wraps the component in the
 * story's decorators and finally in `GlobalDecorator`. The scheme reaches the variant only through
 * that store.
 */
import {FText} from 'App/components/ui/text/FText';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Component, Fragment, memo, type PropsWithChildren} from 'react';
import {StyleSheet, View} from 'react-native';
import {GlobalDecorator} from '../helpers/GlobalDecorator';
import {MockStore} from '../helpers/MockStore';
import type {Variant} from '../helpers/story';
import {isDarkVariant, type Story, toDisplayName} from './readStories';

/**
 * A caught error stays in the state, so the boundary can't recover by itself. `Preview` gives it a
 * key made of path and name, so choosing another variant mounts a new one.
 */
class ErrorBoundary extends Component<PropsWithChildren, {error?: unknown}> {
  static getDerivedStateFromError = (error: unknown) => ({error});
  state: {error?: unknown} = {};

  render() {
    const {error} = this.state;
    return error === undefined ? (
      this.props.children
    ) : (
      <FText style={styles.error} testID="storyError">
        {String(error)}
      </FText>
    );
  }
}

type VariantProps = {story: Story; name: string};

/**
 * Memoised, so that typed text stays when the colour scheme changes. The new scheme arrives through
 * the store.
 */
const DecoratedVariant = memo(({story, name}: VariantProps) => {
  const {args, decorators, variants} = story;
  const context = {args, name: toDisplayName(name)};
  // A name that the story doesn't have renders nothing instead of failing.
  const Innermost = variants[name] ?? Fragment;
  // The first decorator ends up innermost: `[a, b]` gives `b(() => a(() => <Innermost />))`. Each
  // step returns a function, so no decorator runs while the chain is built.
  const variant = decorators.reduce<Variant>(
    (inner, decorator) => () => decorator(inner, context),
    // Must be an element, not a function call. Otherwise the variant's hooks wouldn't find the
    // store of a decorator.
    () => <Innermost />,
  );
  return GlobalDecorator(variant, context);
});

export const Preview = ({story, name, isDarkMode}: VariantProps & {isDarkMode?: boolean}) => {
  // A name with "Dark" forces dark mode, but no name forces light mode: `Regular` follows
  // `isDarkMode`.
  const isDark = isDarkMode || isDarkVariant(name);
  return (
    <View
      style={[
        ApplicationStyles.flexWhiteBackground,
        isDark && ApplicationStyles.darkBackground,
        styles.clipped,
      ]}
    >
      <ErrorBoundary key={`${story.path}/${name}`}>
        <MockStore state={{user: {mode: isDark ? 'dark' : 'light'}}}>
          <DecoratedVariant story={story} name={name} />
        </MockStore>
      </ErrorBoundary>
    </View>
  );
};

const styles = StyleSheet.create({
  clipped: {overflow: 'hidden'},
  error: {...Fonts.type.base14, color: Colors.darkRed, padding: 16},
});
