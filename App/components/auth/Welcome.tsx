/*
 * Combines an animation, two texts and one button into a page. The component takes no props: it
 * closes the swipe modal through the store and moves to the search tab through the shared
 * navigation handle.
 */
import {ImageWithButton} from 'App/components/ui/images/ImageWithButton';
import {LottieView} from 'App/components/ui/images/LottieView';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {stuffActions} from 'App/store/stuff';
import {Animations} from 'App/theme/Animations';
import {StyleSheet} from 'react-native';

/** Greeting for new users, with a button to the catalogue. */
export const Welcome = () => {
  const dispatch = useAppDispatch();
  const openCatalog = () => {
    // The modal's state is in the store, so changing the screen alone would not clear it.
    dispatch(stuffActions.hideSwipeModal());
    // Does nothing while no navigation handle is set.
    getInstance()?.popTo('Main', {screen: 'TabSearch'});
  };
  return (
    <ImageWithButton
      animation={<LottieView source={Animations.welcome} autoPlay style={styles.animation} />}
      title={Constants.welcomeTitle}
      description={Constants.welcomeDescription}
      buttonTitle="Перейти в каталог"
      onPress={openCatalog}
      buttonStyle={styles.button}
      style={styles.page}
      testID="welcomeScreen"
    />
  );
};

/**
 * Used for both width and height, which keeps the animation square.
 */
const size = deviceConfig.isTablet ? 280 : 164;

const styles = StyleSheet.create({
  animation: {width: size, height: size},
  button: {width: 256, marginTop: 24},
  page: {paddingBottom: 24},
});
