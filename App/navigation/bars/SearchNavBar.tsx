import {FakeSearchBar} from 'App/components/search/FakeSearchBar';
import {useDocumentTitle} from 'App/helpers/hooks/useDocumentTitle';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {CatalogRoutes} from 'App/navigation/routes';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import type {BarProps} from './bar';

type Params = CatalogRoutes['TrademarkSearch'];

/** The screen controls the search field with its route params. */
export const SearchNavBar = ({navigation, route}: BarProps) => {
  const params: Params = route.params ?? {};
  const isDarkMode = useIsDarkMode(params.isDarkMode);
  const styles = useStyles(isDarkMode);
  const {top} = useSafeAreaInsets();
  useDocumentTitle(params.placeholder);
  return (
    <View style={[styles.bar, {paddingTop: top + 8}]}>
      <FakeSearchBar
        hideCamera
        navigation={navigation}
        query={params.query}
        focus={params.focus}
        // Store the typed text in the params until the screen has loaded and set its callback.
        // Otherwise, the text would be lost.
        onChangeText={params.onChangeText ?? (query => navigation.setParams({query}))}
        onSubmit={params.onSubmit}
        placeholder={params.placeholder}
        onPressBack={params.onPressBack}
        maxLengthInput={params.maxLengthInput}
        isDarkMode={isDarkMode}
        blockTestID={`searchBar-${route.name}`}
      />
    </View>
  );
};

const useStyles = themed(theme => ({
  bar: {paddingBottom: 8, backgroundColor: theme.background},
}));
