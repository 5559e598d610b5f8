import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {StyleProp, TextStyle} from 'react-native';
import {FText} from './FText';

type HighlighterProps = {
  hint: string;
  title: string;
  numberOfLines?: number;
  style?: StyleProp<TextStyle>;
  matchStyle?: StyleProp<TextStyle>;
};

/**
 * Returns the words of a search without punctuation. Skips single letters, as in "г Омск", because
 * they would match everywhere.
 */
const toWords = (hint: string) =>
  hint
    .toLowerCase()
    .split(' ')
    .map(word => word.replace(/[^a-zа-яё\d]/g, ''))
    .filter(word => word.length > 1);

export const Highlighter = ({hint, title, numberOfLines, ...props}: HighlighterProps) => {
  const styles = useStyles();
  const words = toWords(hint);
  // With the brackets in the pattern, `split` also returns the matching words.
  const pieces = words.length ? title.split(new RegExp(`(${words.join('|')})`, 'i')) : [title];
  return (
    <FText style={[styles.title, props.style]} numberOfLines={numberOfLines} testID="highlighter">
      {pieces.map((piece, index) =>
        words.includes(piece.toLowerCase()) ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: the same word can occur twice
          <FText key={index} style={[styles.match, props.matchStyle]}>
            {piece}
          </FText>
        ) : (
          piece
        ),
      )}
    </FText>
  );
};

const useStyles = themed(theme => ({
  title: {...Fonts.type.base16, color: theme.textMuted},
  match: {color: theme.text},
}));
