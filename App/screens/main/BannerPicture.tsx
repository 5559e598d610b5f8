import type {BannerRecord} from 'App/api/records/banner';
import {Advertising} from 'App/components/banners/Advertising';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {memo} from 'react';
import {type DimensionValue, StyleSheet} from 'react-native';

type BannerPictureProps = {
  banner?: BannerRecord;
  /** Its place in the block, from 1. */
  number?: number;
  width?: DimensionValue;
  aspectRatio?: number;
  /** As high as the picture is. */
  autoHeight?: boolean;
  onPress: (banner: BannerRecord, number: number) => void;
  testID?: string;
};

/** One banner as a picture, marked when it is an advertisement. */
export const BannerPicture = memo((props: BannerPictureProps) => {
  const {banner, number = 1, width = '100%', aspectRatio, autoHeight, onPress, testID} = props;
  if (!banner?.image_src) {
    return null;
  }
  const {id, url, erid, organization_name: name, place_id: placeId} = banner;
  return (
    <ImageWithErrorHandler
      source={{uri: banner.image_src}}
      style={[styles.picture, {width, aspectRatio}]}
      containerStyle={{width}}
      autoHeight={autoHeight}
      resizeMode="cover"
      withoutStub
      onPress={onPress}
      paramsForOnPress={banner}
      index={number}
      accessibilityLabel={name ? `Реклама: ${name}` : 'Баннер'}
      testID={testID ?? `banner-${id}`}
    >
      {!!(name && erid && url) && (
        <Advertising name={name} erid={erid} url={url} bannerId={id} placeId={placeId} index={1} />
      )}
    </ImageWithErrorHandler>
  );
});

const styles = StyleSheet.create({picture: {borderRadius: 12}});
