import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BannerRecord} from 'App/api/records/banner';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {lazyComponent} from 'App/helpers/lazyComponent';
import {type ComponentProps, type ReactNode, Suspense} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {AdvertisingBanner} from './AdvertisingBanner';
import {
  getAdDisclosure,
  getBannerLabel,
  getBannerPicture,
  getHotSpots,
  isBannerInert,
  withPlaceId,
} from './bannerFields';

const HotSpotBanner = lazyComponent(async () => (await import('./HotSpotBanner')).HotSpotBanner);

export type BannerPictureProps = Pick<
  ComponentProps<typeof ImageWithErrorHandler>,
  'autoHeight' | 'resizeMode' | 'testID'
> & {
  banner: BannerRecord;
  /** Its place among its neighbours, from 1. */
  number?: number;
  /** The category or brand of the page, under which goods on the picture are reported. */
  categoryId?: number;
  /** The place of a banner that doesn't name its own. */
  placeId?: number;
  /** Gives the height to a banner as wide as its place. */
  aspectRatio?: number;
  /** Size, margins and corners. In the same style Safari would count the margins into an `aspectRatio`. */
  style?: StyleProp<ViewStyle & {aspectRatio?: never}>;
  /** Moves the mark of an advertisement. */
  advertisingStyle?: StyleProp<ViewStyle>;
  onPress?: (banner: BannerRecord, number: number) => void;
  /** Lies over the picture and takes no presses. */
  children?: ReactNode;
};

/** A banner to press, marked when it is an advertisement. */
export const BannerPicture = (props: BannerPictureProps) => {
  const {banner, number = 1, style, aspectRatio, autoHeight} = props;
  const {route} = usePressOrigin();
  const hotSpots = getHotSpots(banner);
  return (
    <View style={[styles.banner, style]}>
      <ImageWithErrorHandler
        source={{uri: getBannerPicture(banner)}}
        style={!autoHeight && styles.fill}
        containerStyle={!autoHeight && (aspectRatio ? {aspectRatio} : styles.fill)}
        autoHeight={autoHeight}
        resizeMode={props.resizeMode ?? 'cover'}
        withoutStub
        hideBackground
        onPress={isBannerInert(banner) ? undefined : props.onPress}
        paramsForOnPress={banner}
        index={number}
        accessibilityLabel={getBannerLabel(banner)}
        testID={props.testID ?? `banner-${banner.id}`}
      >
        {props.children}
      </ImageWithErrorHandler>
      {!!hotSpots?.length && (
        <Suspense>
          <HotSpotBanner
            hotSpots={hotSpots}
            onSendAnalytics={link =>
              IvuAnalytics.bannerClick(
                withPlaceId(banner, props.placeId),
                number,
                banner.pageId ?? props.categoryId,
                link,
                route,
              )
            }
          />
        </Suspense>
      )}
      <AdvertisingBanner
        {...getAdDisclosure(banner)}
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
