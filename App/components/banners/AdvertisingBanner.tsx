/*
 * Connects the badge to the sheet with the advertiser's details. A press stores the advertisement,
 * the current route and a copy callback as the sheet's parameters, and the sheet's content later
 * calls that callback.
 */
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {processLink} from 'App/helpers/navigation/links';
import {getInstance} from 'App/navigation/navigationHandle';
import {copyText} from 'App/platform/clipboard';
import type {Advertising} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import type {StyleProp, ViewStyle} from 'react-native';
import {AdvertisingBadge} from './AdvertisingBadge';

type AdvertisingBannerProps = Advertising & {style?: StyleProp<ViewStyle>};

/** Badge on an advertisement. A press shows the advertiser. Renders nothing on other banners. */
export const AdvertisingBanner = ({style, ...advertising}: AdvertisingBannerProps) => {
  const dispatch = useAppDispatch();
  const {name, erid, url, bannerId, placeId, index} = advertising;
  // An empty string counts as missing too. `bannerId` is not required, because only the analytics
  // depend on it.
  if (!name || !erid || !url) {
    return null;
  }

  const open = () => {
    // Read at the time of the press and shared by the view report and the click report, so both
    // name the same screen.
    const route = getInstance()?.getCurrentRoute();
    const copy = async () => {
      // Runs before the wait for the clipboard, so the sheet closes at once.
      dispatch(stuffActions.hideSwipeModal());
      if (bannerId) {
        IvuAnalytics.advertisingBanner('banner-click', url, bannerId, index, placeId, route);
      }
      // The snackbar appears only if copying succeeded.
      if (await copyText(processLink(url))) {
        dispatch(
          stuffActions.showSnackbar({
            message: 'Ссылка скопирована',
            icon: 'Copy',
            iconParams: {isBig: true},
          }),
        );
      }
    };
    dispatch(
      stuffActions.showSwipeModal('Advertiser', {...advertising, route, handlePressCopy: copy}),
    );
  };
  return <AdvertisingBadge style={style} onPress={open} />;
};
