import {Banners} from 'App/components/banners/Banners';
import {withPlaceId} from 'App/components/banners/bannerFields';
import {useLoadBanners} from 'App/components/banners/useLoadBanners';
import {useOpenBanner} from 'App/components/banners/useOpenBanner';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {selectBanners} from 'App/store/catalog/banners';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {StyleSheet, useWindowDimensions} from 'react-native';

const {categoryWideBanner: WIDE, categoryHeightBanner: TALL} = Constants.banners.placeId;
const {category: PAGE_TYPE} = Constants.banners.pageType;

type CategoryBannersProps = {
  categoryId: number;
  analyticsPageType?: string;
};

export const useLoadCategoryBanners = (categoryId?: number) =>
  useLoadBanners({categoryId, placeId: [WIDE, TALL], pageType: PAGE_TYPE});

export const CategoryBanners = ({
  categoryId,
  analyticsPageType = PAGE_TYPE,
}: CategoryBannersProps) => {
  const {width} = useWindowDimensions();
  const wide = useAppSelector(state => selectBanners(state, PAGE_TYPE, categoryId, WIDE));
  const tall = useAppSelector(state => selectBanners(state, PAGE_TYPE, categoryId, TALL));
  const placeId = wide ? WIDE : TALL;

  const openBanner = useOpenBanner(categoryId);

  return (
    <Banners
      banners={wide ?? tall}
      pageType={analyticsPageType}
      categoryId={categoryId}
      placeId={placeId}
      // Wide banners have an aspect ratio of 3:1, tall ones of 2:1.
      height={(width - 2 * LAYOUT_INDENT) / (wide ? 3 : 2)}
      containerStyle={styles.container}
      bannerStyles={styles.banner}
      resizeMode="stretch"
      withMargin
      showLoader
      autoplayInFocus
      onBannerPress={(banner, position) =>
        openBanner(banner.place_id ? banner : withPlaceId(banner, placeId), position)
      }
    />
  );
};

const styles = StyleSheet.create({
  container: {marginTop: 16, marginBottom: 12},
  banner: {borderRadius: 8, overflow: 'hidden'},
});
