import {HeaderButton} from 'App/navigation/header/HeaderButton';
import {HeaderButtons} from 'App/navigation/header/HeaderButtons';
import {HeaderTitleComponent} from 'App/navigation/header/HeaderTitleComponent';
import type {HeaderParams} from 'App/navigation/header/NavBar';
import type {ScreenNavigation} from 'App/navigation/screen';
import {StyleSheet, View} from 'react-native';
import {BarRow} from './BarRow';

type WishListNavBarProps = {
  navigation: Pick<ScreenNavigation, 'goBack'>;
  route: {name: string; params?: HeaderParams};
};

/** Above the wish list. A side without buttons keeps its room, so that the title stays in the middle. */
export const WishListNavBar = ({navigation, route}: WishListNavBarProps) => {
  const {params = {}} = route;
  return (
    <BarRow hasBorder={!params.hideBottomBorder}>
      <View style={styles.side}>
        {!params.hideLeftButtons && (
          <HeaderButton route={route} onPress={params.onBack ?? (() => navigation.goBack())} />
        )}
      </View>
      <HeaderTitleComponent route={route} title={params.title} subtitle={params.subtitle} />
      <View style={styles.side}>
        {!params.hideRightButtons && <HeaderButtons isCustom data={params.data ?? []} />}
      </View>
    </BarRow>
  );
};

const styles = StyleSheet.create({side: {flex: 1}});
