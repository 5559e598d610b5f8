import {AppConfig} from 'App/config/AppConfig';
import {Image, type ImageProps} from 'expo-image';
import type {ComponentType} from 'react';
import {type ImageSourcePropType, Platform, Image as SystemImage} from 'react-native';

/** An address, or a picture that comes with the app. */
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
  // Without a limit an hour of shopping fills the memory, and the system ends the app.
  Image.configureCache({maxMemoryCost: 200 * 2 ** 20});
}

const isOfApi = (source?: PictureSource) =>
  !!(source as {uri?: string} | undefined)?.uri?.startsWith(`${AppConfig.apiV3Url}/`);

const SystemPicture = (props: PictureProps) => (
  <SystemImage
    {...(props as object)}
    style={[props.style, {objectFit: props.contentFit}]}
    // Without it a buyer's photo would lie in memory as large as it was taken.
    resizeMethod="resize"
    onLoad={({nativeEvent}) => {
      const {uri: url, width, height} = nativeEvent.source;
      props.onLoad?.({cacheType: 'none', source: {url, width, height, mediaType: null}});
    }}
    onError={({nativeEvent}) => props.onError?.(nativeEvent)}
  />
);

/**
 * React Native's own image does two things that the package's doesn't. On Android it sends the session's cookies along:
 * what the shop's own API keeps, such as photos of a claim, may be for its buyer alone. On iPhones it blurs a picture at
 * the size at which it is seen; a large one that is blurred before can still be recognised.
 */
const needsSystem = ({source, blurRadius}: PictureProps) =>
  Platform.select({android: isOfApi(source), ios: !!blurRadius});

export const Picture: ComponentType<PictureProps> = props =>
  needsSystem(props) ? <SystemPicture {...props} /> : <PackagePicture {...props} />;
