import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';

type SearchAutocorrectProps = {query: string; correctQuery: string};

/** Says that the list answers another query than the typed one. */
export const SearchAutocorrect = ({query, correctQuery}: SearchAutocorrectProps) => {
  const styles = getStyles(useIsDarkMode());
  return (
    <FText style={styles.text} testID="autocorrect">
      Запрос был исправлен на <FText style={styles.query}>«{correctQuery}»</FText>, по запросу{' '}
      <FText style={styles.query}>«{query}»</FText> ничего не нашлось
    </FText>
  );
};

const getStyles = themed(isDarkMode => {
  const color = isDarkMode ? Colors.white : Colors.grey87;
  return {
    text: {...Fonts.type.base12, color, marginHorizontal: LAYOUT_INDENT, marginVertical: 24},
    query: {...Fonts.type.bold12, color},
  };
});
