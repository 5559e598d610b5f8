import {AppConfig} from 'App/config/AppConfig';
import {Image, type ImageProps} from 'expo-image';
import type {ComponentType} from 'react';
import {type ImageSourcePropType, Platform, Image as SystemImage} from 'react-native';

export type PictureSource = ImageSourcePropType | {uri?: string | null};

export type PictureProps = Pick<
  ImageProps,
  | 'accessibilityLabel'
  | 'blurRadius'
  | 'cachePolicy'
  | 'contentFit'
  | 'onError'
  | 'onLoad'
  | 'onLoadEnd'
  | 'onLoadStart'
  | 'recyclingKey'
  | 'style'
  | 'testID'
  | 'tintColor'
  | 'transition'
> & {
  source?: PictureSource;
};

const PackagePicture = Image as ComponentType<PictureProps>;

if (Platform.OS === 'ios') {
  // Without a limit, images fill the memory within an hour of shopping, and iOS ends the app.
  Image.configureCache({maxMemoryCost: 200 * 2 ** 20});
}

const isFromApi = (source?: PictureSource) =>
  !!(source as {uri?: string} | undefined)?.uri?.startsWith(`${AppConfig.apiV3Url}/`);

/**
 * React Native's own image, with the props and events of `expo-image`. `needsSystem` explains when
 * it is used.
 */
const SystemPicture = (props: PictureProps) => (
  <SystemImage
    {...(props as object)}
    style={[props.style, {objectFit: props.contentFit}]}
    // Load images at the size at which they are shown. Otherwise, a photo of the user would be in
    // memory at its original size.
    resizeMethod="resize"
    onLoad={({nativeEvent}) => {
      const {uri: url, width, height} = nativeEvent.source;
      props.onLoad?.({cacheType: 'none', source: {url, width, height, mediaType: null}});
    }}
    onError={({nativeEvent}) => props.onError?.(nativeEvent)}
  />
);

/**
 * Whether to use React Native's own image, which does two things that `expo-image` doesn't. On
 * Android, it sends the session's cookies. The shop's API needs them for private images, such as
 * photos of a claim. On iOS, it blurs an image at the size at which it is shown. A large image that
 * is blurred at its original size stays recognisable.
 */
const needsSystem = ({source, blurRadius}: PictureProps) =>
  Platform.select({android: isFromApi(source), ios: !!blurRadius});

export const Picture: ComponentType<PictureProps> = props =>
  needsSystem(props) ? <SystemPicture {...props} /> : <PackagePicture {...props} />;
