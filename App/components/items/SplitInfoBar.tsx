import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {DescriptionFadeOut} from 'App/components/ui/text/DescriptionFadeOut';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {Platform, type StyleProp, type TextStyle, View, type ViewStyle} from 'react-native';

/** Width that the whole text needs. In a narrower bar, the text fades out at the end. */
const WHOLE_WIDTH = 157;

/** Android drops a whole word that doesn't fit, unless the text may break after each letter. */
const cutAnywhere = (text: string) =>
  [...text].map(letter => letter + Constants.unicodeCharacter.zeroWideSpace).join('');

/**
 * Line about an instalment service, below a price. Hidden unless the server sends its text and all
 * its icons.
 */
export const SplitInfoBar = ({style}: {style?: StyleProp<ViewStyle>}) => {
  const {leftIcon, leftIconDark, rightIcon, text} =
    useAppSelector(({stuff}) => stuff.appManifest?.partnershipBar) ?? {};
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const [isCut, setIsCut] = useState(false);
  if (!leftIcon || !leftIconDark || !rightIcon || !text) {
    return null;
  }
  return (
    <View
      style={[styles.strip, style]}
      onLayout={({nativeEvent}) => setIsCut(nativeEvent.layout.width < WHOLE_WIDTH)}
      testID="SplitInfoBar"
    >
      <CustomSvgUri uri={isDarkMode ? leftIconDark : leftIcon} width={14} height={14} />
      <View style={styles.middle}>
        <FText style={styles.text} numberOfLines={1} ellipsizeMode="clip" accessibilityLabel={text}>
          {Platform.OS === 'android' ? cutAnywhere(text) : text}
        </FText>
        {isCut && <DescriptionFadeOut style={styles.fade} />}
      </View>
      <CustomSvgUri uri={rightIcon} width={14} height={14} />
    </View>
  );
};

const useStyles = themed(theme => ({
  strip: {flexDirection: 'row', alignItems: 'center', height: 16, maxWidth: 160},
  middle: {flexShrink: 1, marginHorizontal: 2, overflow: 'hidden'},
  text: {
    ...Fonts.type.base12,
    ...Platform.select({web: {textOverflow: 'clip'} as TextStyle}),
    color: theme.text,
  },
  fade: {height: 16},
}));
