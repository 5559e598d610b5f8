import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Images} from 'App/theme/Images';
import {StyleSheet, View} from 'react-native';

type TrademarkLogoProps = {uri?: string; size: number; pictureSize: number; radius: number};

/** Logo on a light background, because many logos are designed for white paper. */
export const TrademarkLogo = ({uri, size, pictureSize, radius}: TrademarkLogoProps) => {
  const backgroundColor = useIsDarkMode() ? Colors.white : Colors.grey4;
  return (
    <View style={[styles.box, {width: size, height: size, borderRadius: radius, backgroundColor}]}>
      <ImageWithErrorHandler
        source={{uri}}
        customStub={Images.brokenImage}
        style={{width: pictureSize, height: pictureSize}}
        hideBackground
      />
    </View>
  );
};

const styles = StyleSheet.create({
  box: {alignItems: 'center', justifyContent: 'center', overflow: 'hidden'},
});
