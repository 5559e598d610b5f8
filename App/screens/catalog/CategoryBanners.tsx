import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BannerRecord} from 'App/api/records/banner';
import {Banners} from 'App/components/banners/Banners';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useWhenInSight} from 'App/helpers/hooks/useWhenInSight';
import {catalogActions} from 'App/store/catalog';
import {selectBanners} from 'App/store/catalog/banners';
import {getSelectedCityId} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {StyleSheet, useWindowDimensions} from 'react-native';

const {categoryWideBanner: WIDE, categoryHeightBanner: TALL} = Constants.banners.placeId;
const {category: PAGE_TYPE} = Constants.banners.pageType;

type CategoryBannersProps = {
  categoryId: number;
  /** The kind of page that views are reported for. */
  reportedAs?: string;
};

/** Asks for the banners, once for each city. Belongs outside the list: its header is made anew with each change of layout. */
export const useLoadCategoryBanners = (categoryId?: number) => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  useWhenInSight(() => {
    if (categoryId) {
      dispatch(catalogActions.clearBanners({categoryId, pageType: PAGE_TYPE}));
      dispatch(
        catalogActions.bannersRequest({categoryId, placeId: [WIDE, TALL], pageType: PAGE_TYPE}),
      );
    }
  }, cityId ?? '');
};

/** The banners of a category, above its goods. */
export const CategoryBanners = ({categoryId, reportedAs = PAGE_TYPE}: CategoryBannersProps) => {
  const dispatch = useAppDispatch();
  const {width} = useWindowDimensions();
  const {route} = usePressOrigin();
  const wide = useAppSelector(state => selectBanners(state, PAGE_TYPE, categoryId, WIDE));
  const tall = useAppSelector(state => selectBanners(state, PAGE_TYPE, categoryId, TALL));
  const placeId = wide ? WIDE : TALL;

  const openBanner = (banner: BannerRecord, position: number) => {
    if (banner.url) {
      dispatch(stuffActions.openUrl(banner.url));
    }
    const hasPlace = banner.banner_place_id || banner.placeId || banner.place_id;
    const placed = hasPlace ? banner : {...banner, placeId};
    IvuAnalytics.bannerClick(placed, position, categoryId, undefined, route);
  };

  return (
    <Banners
      banners={wide ?? tall}
      pageType={reportedAs}
      categoryId={categoryId}
      placeId={placeId}
      height={(width - 2 * LAYOUT_INDENT) / (wide ? 3 : 2)}
      containerStyle={styles.container}
      bannerStyles={styles.banner}
      resizeMode="stretch"
      withMargin
      showLoader
      autoplayInFocus
      onBannerPress={openBanner}
    />
  );
};

const styles = StyleSheet.create({
  container: {marginTop: 16, marginBottom: 12},
  banner: {borderRadius: 8, overflow: 'hidden'},
});
