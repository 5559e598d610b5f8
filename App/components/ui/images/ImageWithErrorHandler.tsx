import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {lazyComponent} from 'App/helpers/lazyComponent';
import {Picture, type PictureProps, type PictureSource} from 'App/platform/pictures/Picture';
import {Colors} from 'App/theme/Colors';
import {Images} from 'App/theme/Images';
import {themed} from 'App/theme/themed';
import {type ReactNode, Suspense, useState} from 'react';
import {
  type ImageStyle,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import {getAddress, isBundled, useRetriedSource} from './useRetriedSource';

type ImageProps<Params> = Pick<
  PictureProps,
  | 'accessibilityLabel'
  | 'blurRadius'
  | 'onLoad'
  | 'onLoadEnd'
  | 'onLoadStart'
  | 'source'
  | 'testID'
  | 'transition'
> & {
  /** Called if the picture can't be loaded. It may still load when the connection returns. */
  onFail?: () => void;
  style?: StyleProp<ImageStyle>;
  resizeMode?: keyof typeof FITS;
  /** Not applied to bundled pictures. */
  containerStyle?: StyleProp<ViewStyle>;
  onPress?: (params: Params, index: number) => void;
  onLongPress?: () => void;
  paramsForOnPress?: Params;
  index?: number;
  /** Hides the tint that makes photos with a white background stand out from the page. */
  hideBackground?: boolean;
  backgroundStyle?: StyleProp<ViewStyle>;
  isRounded?: boolean;
  /**
   * Shows no placeholder if the picture can't be loaded. Its space stays empty. With `autoHeight`,
   * the space disappears.
   */
  withoutStub?: boolean;
  customStub?: PictureSource;
  errorContainerStyle?: StyleProp<ViewStyle>;
  /** Disables the cache, for pictures that change at the same URL. */
  withCacheParams?: boolean;
  /** Supports animated styles. */
  useAnimatedImage?: boolean;
  /** Fills the width. The height follows from the picture's aspect ratio. */
  autoHeight?: boolean;
  /** Shown on top of the picture, such as badges and buttons. */
  children?: ReactNode;
};

const FITS = {
  contain: 'contain',
  cover: 'cover',
  stretch: 'fill',
  center: 'scale-down',
} satisfies Record<string, PictureProps['contentFit']>;

const AnimatedPicture = lazyComponent(
  async () => (await import('App/platform/pictures/AnimatedPicture')).AnimatedPicture,
);

/**
 * Whether the size has the aspect ratio, except for rounding. When Android scales a picture down,
 * it rounds both sides. Without this tolerance, the height would change with each load.
 */
const hasRatio = (ratio: number, width: number, height: number) =>
  Math.abs(width - ratio * height) <= 1 + ratio;

/**
 * Returns the aspect ratio of the loaded picture, and a function to call with the picture's size
 * after each load.
 */
const useNaturalRatio = () => {
  const [ratio, setRatio] = useState<number>();
  const updateRatio = ({width, height}: {width: number; height: number}) => {
    if (width && height) {
      // Keep the first ratio, because Android reports a slightly different one with each load.
      setRatio(previous =>
        previous && hasRatio(previous, width, height) ? previous : width / height,
      );
    }
  };
  return [ratio, updateRatio] as const;
};

/**
 * Picture with a cache and automatic retries. Shows a placeholder if the picture can't be loaded.
 */
export const ImageWithErrorHandler = <Params,>(props: ImageProps<Params>) => {
  const {source: givenSource, withoutStub = false, isRounded, autoHeight, onLoad} = props;
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const [naturalRatio, updateNaturalRatio] = useNaturalRatio();
  const {source, isBroken, handleError, connectionWatch} = useRetriedSource(givenSource, {
    withoutStub,
  });
  const isRemote = !isBundled(givenSource);
  const isStubShown = isBroken && !withoutStub;
  const isAnimated = props.useAnimatedImage;
  const PictureComponent = isAnimated ? AnimatedPicture : Picture;
  const {borderRadius, height: givenHeight} = StyleSheet.flatten(props.style) ?? {};
  // A broken picture takes no space if there is no placeholder.
  const autoHeightStyle = isBroken && withoutStub ? styles.gone : {aspectRatio: naturalRatio ?? 1};

  const picture = (
    <PictureComponent
      source={isStubShown ? (props.customStub ?? Images.errorImage) : source}
      contentFit={FITS[props.resizeMode ?? 'contain']}
      // With `withCacheParams`, the picture at this URL can change, so don't cache it.
      cachePolicy={props.withCacheParams ? 'none' : 'memory-disk'}
      // Lists reuse their rows. Don't show the picture of the previous item in a reused row.
      recyclingKey={getAddress(givenSource)}
      style={[
        autoHeight && styles.wide,
        // The placeholder is as large as the picture would be. If that height is unknown, the
        // placeholder is square.
        isStubShown && givenHeight === undefined && styles.square,
        props.style,
        autoHeight && autoHeightStyle,
      ]}
      onError={event => {
        const isRetrying = handleError(event);
        if (!isRetrying) {
          props.onFail?.();
        }
      }}
      onLoad={event => {
        if (autoHeight) {
          updateNaturalRatio(event.source);
        }
        onLoad?.(event);
      }}
      onLoadStart={props.onLoadStart}
      onLoadEnd={props.onLoadEnd}
      blurRadius={props.blurRadius}
      transition={props.transition}
      accessibilityLabel={props.onPress ? undefined : props.accessibilityLabel}
      testID={props.testID}
    />
  );
  const tint = isRemote && !props.hideBackground && (
    <View style={[styles.tint, isRounded && styles.rounded, props.backgroundStyle]} />
  );
  const content = (
    <>
      {/* The tint is opaque in dark mode, so render it behind the picture there. */}
      {isDarkMode && tint}
      {isAnimated ? <Suspense>{picture}</Suspense> : picture}
      {connectionWatch}
      {!isDarkMode && tint}
      {props.children}
    </>
  );
  const containerStyle = [
    styles.container,
    // Gives the tint the same corners as the picture.
    borderRadius !== undefined && {borderRadius},
    autoHeight && styles.wide,
    isRemote && props.containerStyle,
    isRounded && styles.rounded,
  ];

  const {onPress} = props;
  return onPress ? (
    <Pressable
      style={containerStyle}
      onPress={() => onPress(props.paramsForOnPress as Params, props.index as number)}
      onLongPress={props.onLongPress}
      accessibilityRole="button"
      accessibilityLabel={props.accessibilityLabel ?? 'Баннер'}
      testID="pressedImage"
    >
      {content}
    </Pressable>
  ) : (
    <View style={[containerStyle, isStubShown && props.errorContainerStyle]} testID="itemImage">
      {content}
    </View>
  );
};

const useStyles = themed(theme => ({
  container: {overflow: 'hidden'},
  wide: {width: '100%'},
  rounded: {borderRadius: 8},
  square: {aspectRatio: 1},
  gone: {height: 0},
  tint: {
    ...StyleSheet.absoluteFill,
    pointerEvents: 'none',
    backgroundColor: theme.isDarkMode ? Colors.grey4 : Colors.backgroundGradient,
  },
}));
