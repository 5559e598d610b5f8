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
  /** The picture can't be had for now. */
  onFail?: () => void;
  style?: StyleProp<ImageStyle>;
  resizeMode?: keyof typeof FITS;
  /** Only around pictures from an address. */
  containerStyle?: StyleProp<ViewStyle>;
  onPress?: (params: Params, index: number) => void;
  onLongPress?: () => void;
  /** Handed back by the press. */
  paramsForOnPress?: Params;
  index?: number;
  /** No tint, which sets white goods off from the page. */
  hideBackground?: boolean;
  backgroundStyle?: StyleProp<ViewStyle>;
  isRounded?: boolean;
  /** Leaves the place of a broken picture empty. */
  withoutStub?: boolean;
  customStub?: PictureSource;
  errorContainerStyle?: StyleProp<ViewStyle>;
  /** For pictures that change at the same address: loads them anew. */
  withCacheParams?: boolean;
  /** Lets animated styles drive the picture. */
  useAnimatedImage?: boolean;
  /** As wide as its place, as high as the picture's own shape makes it. */
  autoHeight?: boolean;
  /** Lies over the picture: marks, buttons. */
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

/** Android rounds both sides of a picture that it shrinks: its shape, and with it its height, would change each time. */
const hasShape = (shape: number, width: number, height: number) =>
  Math.abs(width - shape * height) <= 1 + shape;

/** The app's picture: keeps what it loaded, tries again, and shows a stand-in for what can't be had. */
export const ImageWithErrorHandler = <Params,>(props: ImageProps<Params>) => {
  const {source: givenSource, withoutStub = false, isRounded, autoHeight, onLoad} = props;
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const [ownShape, setOwnShape] = useState<number>();
  const {source, isBroken, handleError, watch} = useRetriedSource(givenSource, withoutStub);
  const isRemote = !isBundled(givenSource);
  const isStubShown = isBroken && !withoutStub;
  const isAnimated = props.useAnimatedImage;
  const Shown = isAnimated ? AnimatedPicture : Picture;
  const {borderRadius, height} = StyleSheet.flatten(props.style) ?? {};

  const picture = (
    <Shown
      source={isStubShown ? (props.customStub ?? Images.errorImage) : source}
      contentFit={FITS[props.resizeMode ?? 'contain']}
      cachePolicy={props.withCacheParams ? 'none' : 'memory-disk'}
      // A recycled row must not show the picture of the row before.
      recyclingKey={getAddress(givenSource)}
      style={[
        autoHeight && styles.wide,
        // The stand-in keeps the place of the picture; only where that gave the height, it is square.
        isStubShown && height === undefined && styles.square,
        props.style,
        autoHeight && (isBroken && withoutStub ? styles.gone : {aspectRatio: ownShape ?? 1}),
      ]}
      onError={event => {
        if (!handleError(event)) {
          props.onFail?.();
        }
      }}
      onLoad={event => {
        const {width, height} = event.source;
        if (autoHeight && width && height) {
          setOwnShape(known => (known && hasShape(known, width, height) ? known : width / height));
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
      {isDarkMode && tint}
      {isAnimated ? <Suspense>{picture}</Suspense> : picture}
      {watch}
      {!isDarkMode && tint}
      {props.children}
    </>
  );
  const containerStyle = [
    styles.container,
    // The tint has the corners of the picture.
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
