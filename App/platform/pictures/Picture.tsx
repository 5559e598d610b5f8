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

const isOfApi = (source?: PictureSource) =>
  !!(source as {uri?: string} | undefined)?.uri?.startsWith(`${AppConfig.apiV3Url}/`);

/** On Android React Native's own image sends the session's cookies along, and the package's doesn't. */
const ApiPicture = (props: PictureProps) => (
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

/** What the shop's own API keeps, such as photos of a claim, may be for its buyer alone. */
export const Picture: ComponentType<PictureProps> =
  Platform.OS === 'android'
    ? props => (isOfApi(props.source) ? <ApiPicture {...props} /> : <PackagePicture {...props} />)
    : PackagePicture;
