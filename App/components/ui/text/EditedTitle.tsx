import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {StyleProp, TextStyle} from 'react-native';
import {Highlighter} from './Highlighter';

type EditedTitleProps = {
  hintName: string;
  query: string;
  numberOfLines?: number;
  style?: StyleProp<TextStyle>;
  /** Style of the words that match the query. */
  filterStyle?: StyleProp<TextStyle>;
};

/** Search result or suggestion. Highlights the words that the user has typed. */
export const EditedTitle = ({hintName, query, numberOfLines = 1, ...props}: EditedTitleProps) => {
  const styles = useStyles();
  return (
    <Highlighter
      title={hintName}
      hint={query}
      numberOfLines={numberOfLines}
      style={[styles.title, props.style]}
      matchStyle={[styles.match, props.filterStyle]}
    />
  );
};

const useStyles = themed(({isDarkMode}) => ({
  title: {color: isDarkMode ? Colors.darkSecondary : Colors.black54},
  match: isDarkMode ? {...Fonts.type.bold16, color: Colors.white} : {color: Colors.grey87},
}));
