import {MyLocation} from 'App/components/delivery/MyLocation';
import {Screamer} from 'App/components/icons/signs';
import {Constants} from 'App/config/Constants';
import {useAppDispatch} from 'App/helpers/hooks/store';
import type {Position} from 'App/platform/location';
import type {LatLon} from 'App/platform/map/markers';
import {locationActions} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';
import {CityNotice} from './CityNotice';

type UserLocationProps = {onFind: (coordinates: LatLon) => void; onDecline: () => void};

/** Button that finds the user's position, and an offer to switch to the city that they are in. */
export const UserLocation = ({onFind, onDecline}: UserLocationProps) => {
  const dispatch = useAppDispatch();
  const find = ({coords: {latitude, longitude}}: Position) => {
    onFind({lat: latitude, lon: longitude});
    dispatch(locationActions.geolocationCityRequest(longitude, latitude));
  };
  const showError = () =>
    dispatch(
      stuffActions.showToastMessage({
        toastType: Constants.toastType.error,
        text: 'Проверьте соединение с сетью и обновите страницу',
        params: {LeftIcon: Screamer},
      }),
    );
  return (
    <>
      <MyLocation pageType="deliveries_map_screen" onPress={find} onError={showError} />
      <CityNotice onDecline={onDecline} />
    </>
  );
};
