/*
 * Draws a separator with two fixed lines of text below it, and leaves the decision when to appear
 * to its parent.
 */
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

/** Title above similar items, shown if the item that the user searched for is sold out. */
export const RelatedHeader = () => {
  const styles = useStyles();
  return (
    <View testID="nothingFound">
      <Separator />
      <FText style={styles.title} accessibilityRole="header">
        Этот товар закончился
      </FText>
      <FText style={styles.text}>Но мы нашли похожие</FText>
    </View>
  );
};

/**
 * The side margins belong to the texts and not to the container, so the separator isn't indented
 * by them. The bottom margin keeps the items that follow at a distance.
 */
const useStyles = themed(theme => ({
  title: {...Fonts.type.bold20, color: theme.text, marginHorizontal: LAYOUT_INDENT, marginTop: 24},
  text: {
    ...Fonts.type.base14,
    color: theme.text,
    marginHorizontal: LAYOUT_INDENT,
    marginTop: 4,
    marginBottom: 24,
  },
}));
