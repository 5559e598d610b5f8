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
  /** Position among the banners, from 1. */
  number?: number;
  /** Id of the page's category or brand, for the analytics of items in the picture. */
  categoryId?: number;
  /** Default for banners without their own `placeId`. */
  placeId?: number;
  /** Sets the height of a banner that is as wide as its container. */
  aspectRatio?: number;
  /**
   * Size, margins and corners. Pass `aspectRatio` as a separate prop: if the ratio and the margins
   * are in one style, Safari includes the margins in the ratio.
   */
  style?: StyleProp<ViewStyle & {aspectRatio?: never}>;
  /** Position of the advertisement badge. */
  advertisingStyle?: StyleProp<ViewStyle>;
  onPress?: (banner: BannerRecord, number: number) => void;
  /** Rendered over the picture. Must not handle presses. */
  children?: ReactNode;
};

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
