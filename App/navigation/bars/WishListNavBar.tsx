import {HeaderButton} from 'App/navigation/header/HeaderButton';
import {HeaderButtons} from 'App/navigation/header/HeaderButtons';
import {HeaderTitleComponent} from 'App/navigation/header/HeaderTitleComponent';
import type {HeaderParams} from 'App/navigation/header/NavBar';
import type {ScreenNavigation} from 'App/navigation/screen';
import {NavBarStyles} from 'App/theme/NavBarStyles';
import {useTheme} from 'App/theme/theme';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

type WishListNavBarProps = {
  navigation: Pick<ScreenNavigation, 'goBack'>;
  route: {name: string; params?: HeaderParams};
};

/**
 * Header of the favourites. A side without buttons keeps its space, so that the title stays
 * centred.
 */
export const WishListNavBar = ({navigation, route}: WishListNavBarProps) => {
  const {params = {}} = route;
  const {top} = useSafeAreaInsets();
  const theme = useTheme();
  return (
    <View
      style={[
        NavBarStyles.wishHeader,
        {backgroundColor: theme.background, borderBottomColor: theme.barBorder},
        params.hideBottomBorder && NavBarStyles.hideBottomBorder,
        {marginTop: top},
      ]}
    >
      <View style={styles.side}>
        {!params.hideLeftButtons && (
          <HeaderButton route={route} onPress={params.onBack ?? (() => navigation.goBack())} />
        )}
      </View>
      <HeaderTitleComponent route={route} title={params.title} subtitle={params.subtitle} />
      <View style={styles.side}>
        {!params.hideRightButtons && <HeaderButtons isCustom data={params.data ?? []} />}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  side: {flex: 1},
});
