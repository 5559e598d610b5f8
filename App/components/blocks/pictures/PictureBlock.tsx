import type {ServerStyle} from 'App/api/records/block';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import type {ComponentProps} from 'react';
import {type ImageStyle, View} from 'react-native';
import {IconBlock} from './IconBlock';

type PictureBlockProps = Omit<ComponentProps<typeof IconBlock>, 'uri' | 'uriDark'> & {
  imageUri?: string;
  imageStyle?: ServerStyle;
  hideBackground?: boolean;
  /** URLs of an SVG icon, for blocks without `imageUri`. */
  iconUri?: string;
  iconUriDark?: string;
};

export const PictureBlock = (props: PictureBlockProps) => {
  const {imageUri, iconUri, iconUriDark, ...icon} = props;
  return imageUri ? (
    <View style={getTransformBlockStyle(icon.blockStyle)} testID={icon.id}>
      <ImageWithErrorHandler
        source={{uri: toAbsoluteLink(imageUri)}}
        style={getTransformBlockStyle(icon.imageStyle) as ImageStyle}
        hideBackground={icon.hideBackground}
      />
    </View>
  ) : (
    <IconBlock {...icon} uri={iconUri} uriDark={iconUriDark} />
  );
};
