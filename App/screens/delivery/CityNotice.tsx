import {useSetCity} from 'App/components/delivery/useSetCity';
import {Loader} from 'App/components/ui/loading/Loader';
import {Notice} from 'App/components/ui/text/Notice';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getSelectedCityId, locationActions} from 'App/store/location';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

/**
 * If the user's position is in another city than the selected one, offers to select the city they
 * are in.
 */
export const CityNotice = ({onDecline}: {onDecline: () => void}) => {
  const dispatch = useAppDispatch();
  const {setCity, isSetting} = useSetCity();
  const cityId = useAppSelector(getSelectedCityId);
  const found = useAppSelector(({location}) => location.geolocationCity);
  useEffect(
    () => () => {
      dispatch(locationActions.clearGeoCity());
    },
    [dispatch],
  );
  if (!found || found.id === cityId) {
    return null;
  }
  const decline = () => {
    dispatch(locationActions.clearGeoCity());
    onDecline();
  };
  return (
    <View style={styles.shade} accessibilityViewIsModal>
      {isSetting ? (
        <Loader style={styles.loader} darkStyle={styles.loader} />
      ) : (
        <Notice
          style={styles.notice}
          title={`Ваш город ${found.name}?`}
          titleStyle={Fonts.type.bold14}
          text="Подтвердите, чтобы увидеть все пункты выдачи"
          noticeActionText="Подтвердить"
          onPressNoticeAction={() => setCity({city: found})}
          onClose={decline}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  shade: {...StyleSheet.absoluteFill, padding: LAYOUT_INDENT, backgroundColor: Colors.black40},
  loader: {flex: 1, backgroundColor: Colors.transparent},
  notice: {boxShadow: `0 2px 12px ${Colors.black24}`},
});
