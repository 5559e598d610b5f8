/*
 * Tells the user that the search ran with a corrected query because the typed one found nothing.
 */
import {FText} from 'App/components/ui/text/FText';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';

type SearchAutocorrectProps = {query: string; correctQuery: string};

export const SearchAutocorrect = ({query, correctQuery}: SearchAutocorrectProps) => {
  const styles = useStyles();
  // The queries are nested texts, so the sentence wraps as one paragraph. The explicit `{' '}` is
  // needed because JSX drops the space at a line break.
  return (
    <FText style={styles.text} testID="autocorrect">
      Запрос был исправлен на <FText style={styles.query}>«{correctQuery}»</FText>, по запросу{' '}
      <FText style={styles.query}>«{query}»</FText> ничего не нашлось
    </FText>
  );
};

const useStyles = themed(theme => ({
  text: {
    ...Fonts.type.base12,
    color: theme.text,
    marginHorizontal: LAYOUT_INDENT,
    marginVertical: 24,
  },
  query: {...Fonts.type.bold12, color: theme.text},
}));
