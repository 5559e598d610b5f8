import type {BannerRecord} from 'App/api/records/banner';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import type {ComponentProps, ReactNode} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {AdvertisingBanner} from './AdvertisingBanner';
import {getAdvertising, getBannerPicture, isBannerInert} from './bannerFields';

export type BannerPictureProps = Pick<
  ComponentProps<typeof ImageWithErrorHandler>,
  'autoHeight' | 'resizeMode' | 'testID'
> & {
  banner: BannerRecord;
  /** Its place among its neighbours, from 1. */
  number?: number;
  /** Size and corners. */
  style?: StyleProp<ViewStyle>;
  /** Moves the mark of an advertisement. */
  advertisingStyle?: StyleProp<ViewStyle>;
  onPress?: (banner: BannerRecord, number: number) => void;
  /** Lies over the picture and takes no presses. */
  children?: ReactNode;
};

/** A banner to press, marked when it is an advertisement. */
export const BannerPicture = (props: BannerPictureProps) => {
  const {banner, number = 1, style, autoHeight} = props;
  return (
    <View style={[styles.banner, style]}>
      <ImageWithErrorHandler
        source={{uri: getBannerPicture(banner)}}
        style={!autoHeight && styles.fill}
        containerStyle={!autoHeight && styles.fill}
        autoHeight={autoHeight}
        resizeMode={props.resizeMode ?? 'cover'}
        withoutStub
        hideBackground
        onPress={isBannerInert(banner) ? undefined : props.onPress}
        paramsForOnPress={banner}
        index={number}
        accessibilityLabel={banner.params?.title}
        testID={props.testID ?? `banner-${banner.id}`}
      >
        {props.children}
      </ImageWithErrorHandler>
      <AdvertisingBanner
        {...getAdvertising(banner)}
        index={number}
        style={props.advertisingStyle}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  banner: {overflow: 'hidden', borderRadius: 4},
  fill: {width: '100%', height: '100%'},
});
