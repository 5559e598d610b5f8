import {getHtmlText} from 'App/components/ui/html/getHtmlText';
import {FText} from 'App/components/ui/text/FText';
import {getInstance} from 'App/navigation/navigationHandle';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {TouchableOpacity, View} from 'react-native';

const LINES = 4;

/** First lines of a description from the server, with a link to the full text. */
export const Description = ({value}: {value: string}) => {
  const styles = useStyles();
  const [height, setHeight] = useState(0);
  const content = value.replaceAll('руб.', '₽');
  const isLong = height >= LINES * Fonts.type.base14.lineHeight;

  const showAll = () =>
    getInstance()?.navigate('ContentScreens', {
      screen: 'Info',
      params: {title: 'Описание', content},
    });

  return (
    <View style={styles.description}>
      <FText
        style={styles.text}
        numberOfLines={LINES}
        onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}
      >
        {getHtmlText(content).replaceAll('\n', ' ')}
      </FText>
      {isLong && (
        <TouchableOpacity onPress={showAll} accessibilityRole="link">
          <FText style={styles.link}>Читать полностью</FText>
        </TouchableOpacity>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  description: {paddingHorizontal: LAYOUT_INDENT, paddingBottom: 12, gap: 4},
  text: {...Fonts.type.base14, color: theme.isDarkMode ? Colors.white : Colors.grey76},
  link: {...Fonts.type.base14, color: theme.accent},
}));
