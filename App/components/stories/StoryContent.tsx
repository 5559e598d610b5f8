import {Button} from 'App/components/ui/buttons/Button';
import {Gradient} from 'App/components/ui/images/Gradient';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useBottomInset} from 'App/helpers/hooks/useBottomInset';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, View} from 'react-native';

type StoryContentProps = {
  title?: string;
  description?: string;
  buttonTitle?: string;
  onButtonPress?: () => void;
};

const SHADE = {
  colors: [Colors.black40, Colors.white0, Colors.black60],
  locations: [0, 0.45, 1],
};

/** Text and button of a story. Presses beside the button reach the touch areas behind it. */
export const StoryContent = (props: StoryContentProps) => {
  const {title, description, buttonTitle} = props;
  const bottom = useBottomInset();
  return (
    <View style={styles.page}>
      <Gradient {...SHADE} style={styles.shade} />
      <View style={[styles.text, {paddingBottom: 32 + bottom}]}>
        <View style={styles.words}>
          {!!title && <FText style={styles.title}>{title}</FText>}
          {!!description && <FText style={styles.description}>{description}</FText>}
        </View>
        {!!buttonTitle && (
          <Button
            type="primaryM"
            title={buttonTitle}
            isDarkMode={false}
            onPress={props.onButtonPress}
            style={styles.button}
            testID="storyButton"
          />
        )}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  page: {...StyleSheet.absoluteFill, justifyContent: 'flex-end', pointerEvents: 'box-none'},
  shade: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
  text: {
    paddingHorizontal: deviceConfig.isTablet ? '20%' : 16,
    pointerEvents: 'box-none',
  },
  words: {pointerEvents: 'none'},
  title: {...Fonts.type.bold24, color: Colors.white, marginBottom: 16},
  description: {...Fonts.type.base16, color: Colors.white},
  button: {marginTop: 24},
});
