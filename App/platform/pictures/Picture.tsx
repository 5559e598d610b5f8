import {Image, type ImageProps} from 'expo-image';
import type {ComponentType} from 'react';
import type {ImageSourcePropType} from 'react-native';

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

export const Picture = Image as ComponentType<PictureProps>;
