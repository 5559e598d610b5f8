import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import type {City} from 'App/api/records/location';
import {useSetCity} from 'App/components/delivery/useSetCity';
import {Checkmark} from 'App/components/icons/signs';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Page} from 'App/components/ui/layout/Page';
import {Row} from 'App/components/ui/layout/Row';
import {Loader} from 'App/components/ui/loading/Loader';
import {useAppStore} from 'App/helpers/hooks/store';
import {useBottomInset} from 'App/helpers/hooks/useBottomInset';
import type {ScreenProps} from 'App/navigation/screen';
import {FlashList} from 'App/platform/scrolling/lists';
import {selectIsCurrentCity} from 'App/store/location';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {Keyboard} from 'react-native';
import {useCities} from './useCities';

/** Selects a city. Its row shows a loader until the server has confirmed the change. */
const useChoice = ({navigation, route}: ScreenProps<'CityList'>) => {
  const {getState} = useAppStore();
  const {setCity, isSetting, forget} = useSetCity();
  const [pressedId, setPressedId] = useState<number>();

  const finish = () => {
    navigation.goBack();
    IvuAnalytics.settlementName('change', 'delivery_city');
    if (route.params.changedIn) {
      logEvent('city_changing', {external: {where: route.params.changedIn}});
    }
  };
  const choose = (city: City) => {
    Keyboard.dismiss();
    if (isSetting && city.id === pressedId) {
      return;
    }
    if (selectIsCurrentCity(getState(), city.id)) {
      finish();
      return;
    }
    if (isSetting) {
      // The user has changed their mind, so this city replaces the previous one.
      forget();
    }
    setPressedId(city.id);
    setCity({city}, finish);
  };
  return {choose, busyId: isSetting ? pressedId : undefined};
};

/** City selection. Prices, stock and delivery depend on the selected city. */
const CityListScreen = (props: ScreenProps<'CityList'>) => {
  const {navigation, route} = props;
  const styles = useStyles();
  const bottomInset = useBottomInset();
  const {cities, selectedId, searched, hasFailed, load} = useCities(route.params.query);
  const {choose, busyId} = useChoice(props);

  const renderMark = ({id}: City) => {
    if (id === busyId) {
      return <Loader size={20} darkStyle={styles.clear} />;
    }
    return id === selectedId && <Checkmark color={styles.mark.color} />;
  };
  const renderCity = ({item: city}: {item: City}) => {
    const {id, type, name = '', region = '', sub_region_name} = city;
    const title = type === 'village' ? `д. ${name}` : name;
    const description = [region !== name && region, searched && sub_region_name]
      .filter(Boolean)
      .join(', ');
    return (
      <Row
        title={title}
        titleStyle={styles.title}
        label={[title, description, id === selectedId && 'выбран'].filter(Boolean).join(', ')}
        highlighter={searched}
        description={description}
        rightIcon={renderMark(city)}
        onPress={() => choose(city)}
        style={styles.row}
        testID={`city-${id}`}
      />
    );
  };

  const renderContent = () => {
    if (hasFailed) {
      return <RetryButton onPress={load} isOnlyStub />;
    }
    if (!cities) {
      return <Loader style={ApplicationStyles.flex} />;
    }
    return (
      <FlashList
        data={cities}
        extraData={[searched, selectedId, busyId, styles]}
        keyExtractor={({id}) => String(id)}
        renderItem={renderCity}
        ListEmptyComponent={
          <EmptyData
            type="citySearch"
            onPress={() => navigation.setParams({query: ''})}
            style={styles.empty}
          />
        }
        contentContainerStyle={{paddingBottom: bottomInset}}
        keyboardDismissMode="on-drag"
        showsVerticalScrollIndicator={false}
        testID="cityList"
      />
    );
  };
  return <Page>{renderContent()}</Page>;
};

export default CityListScreen;

const useStyles = themed(theme => ({
  row: {
    minHeight: 56,
    paddingHorizontal: LAYOUT_INDENT,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: theme.isDarkMode ? Colors.grey76 : Colors.grey8,
  },
  title: Fonts.type.base16,
  mark: {color: theme.text},
  clear: {backgroundColor: Colors.transparent},
  empty: {justifyContent: 'flex-start', paddingTop: 32},
}));
